import type { AskAnswerResult, AskSource } from '@/core/client/records/ask';
import type { Catalogue } from '../catalogue/catalogue';
import { getEpisodeText } from '../content/episodeText';

/** The transcript lines that the answer cites. */
const passages = [
  { seq: 1101, line: 26 },
  { seq: 1102, line: 9 },
  { seq: 1501, line: 3 },
];
export const relatedQuestions = [
  'Why does high water come later every day?',
  'What did the lighthouse keeper write down?',
  'How do I read a tide table?',
];

const getSources = (catalogue: Catalogue): AskSource[] =>
  passages.flatMap(({ seq, line }) => {
    const record = catalogue.findBySeq(seq)?.record;
    if (!record) return [];
    const passage = getEpisodeText(record).lines[line];
    return [
      {
        epSeq: seq,
        title: record.Title ?? '',
        podName: record.PodName,
        text: passage?.content,
        startTime: passage?.start,
        endTime: passage?.end,
        epImg: record.EpImg ?? '',
        podImg: record.Img,
      },
    ];
  });

export function composeAnswer(catalogue: Catalogue, question: string, hash: string): AskAnswerResult {
  if (question.toLowerCase().includes('nothing')) {
    return { hash, answer: 'None of the episodes speaks about this yet.', sources: [], relatedQuestions };
  }
  const answer = `# What the episodes say

You asked: “${question}” The clearest passage comes from the quay: there is a short pause between two streams, **slack water**, in which nothing seems to move. [citation:1] It lasts about ten minutes, and people who work by the sea plan their day around it.

Others found the same patience elsewhere. A lighthouse keeper timed his sentences by the light above him, which came round every nine seconds. [citation:2] And an engineer of footbridges says that small things are harder than big ones, because they have to work. [citation:3]

- Look for the pause before you begin
- Write down three lines a day
- Test at full size, **with chalk**`;
  return { hash, answer, sources: getSources(catalogue), relatedQuestions };
}
