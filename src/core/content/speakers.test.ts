import { getEpisodeSpeakers } from './speakers';

test('speakers are named once, in order of appearance', () => {
  const lines = [' A ', 'A', '', undefined, 'C'].map((speaker) => ({ content: '', time: '', speaker }));
  const qas = [{ question: '', answer: '', questionSpeaker: 'B', answerSpeaker: 'constructor' }];
  expect(getEpisodeSpeakers(lines, qas, { B: ['Bob', 'Bobby'], C: ['Bob'] })).toEqual(['A', 'Bob', 'constructor']);
});
