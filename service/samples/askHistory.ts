/*
 * Fills the listener's question history and the world's store of answers with matching samples.
 * The history is built first, newest question first, and each of its entries then gets an answer
 * under the same AnswerHash. That hash is the link between the two, so an entry without a stored
 * answer would lead nowhere.
 */
import { composeAnswer } from '../ask/composeAnswer';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** Three questions of today, eight of the past week, and older ones. */
const questions = [
  'What is slack water?',
  'How do I season a pan?',
  'Who greeted the lighthouse every Thursday?',
  'Why are so many boats blue?',
  'What can I cook with three onions and an hour?',
  'How thick must lake ice be before I can walk on it?',
  'Is the seventh wave really the largest?',
  'What does a harbour master do all day?',
  'Which paper lasts a hundred years?',
  'How do I keep a notebook for a whole year?',
  'Why is bread better the next morning?',
  'What was written on the last page of the ledger?',
  'How do you test a bridge before it is built?',
  'Can I learn to juggle after sixty?',
  'What do curlews sound like?',
  'Why do some harbours have only one tide?',
  'How do I write a letter to a stranger?',
  'What is the rule of twelfths?',
  'Where does sea glass come from?',
  'How long do pickles need?',
  'What does a conductor do at night?',
  'Which knots can I trust?',
  'Who invented the comma?',
];
const hashes = ['ans-tides', 'ans-plain'];
/**
 * Gives the age in milliseconds. Index 0 to 2 are 20, 40 and 60 minutes old, index 3 is 18 + 5 =
 * 23 hours, index 10 is 6 days and 5 hours, and index 11 jumps to 18 days.
 */
const getAge = (index: number) => {
  if (index < 3) return (index + 1) * 20 * 60_000;
  return index < 11 ? (index - 2) * 0.75 * DAY + 5 * HOUR : (index - 2) * 2 * DAY;
};

/** The forms in which the service stores answers: the oldest are only a text. */
export function fillAskHistory(world: World, { ask }: Listener) {
  // The first two questions get the fixed hashes, the others ans-old-2 and so on. The last one has
  // words in place of a time, so readers of UpdatedAt can't count on a date.
  ask.history = questions.map((question, index) => ({
    AnswerHash: hashes[index] ?? `ans-old-${index}`,
    Question: question,
    UpdatedAt: index === questions.length - 1 ? 'a while ago' : world.isoTime(-getAge(index)),
  }));
  for (const { AnswerHash, Question } of ask.history) {
    const { answer, relatedQuestions, sources } = composeAnswer(world.catalogue, Question, AnswerHash);
    const Answer = JSON.stringify({ answer, relatedQuestions });
    world.answers.set(AnswerHash, { Question, Sources: JSON.stringify(sources), Answer });
  }
  // Must come after the loop, which stores a composed answer under this hash too. Here the answer
  // is bare text instead of JSON, and Sources is an array instead of a string.
  world.answers.set('ans-plain', {
    Question: questions[1]!,
    Sources: [],
    Answer:
      'Rub it with a thin coat of oil, put it upside down into a hot oven for an hour, and let it cool there. Do it once, and then simply cook in it.',
  });
}
