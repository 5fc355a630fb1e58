import type { AskSource } from '@/core/client/records/ask';
import { AskAnswerView } from '@/features/ask/answer/AskAnswerView';
import { AnswerWaiting } from '@/features/ask/page/AnswerWaiting';
import { AskComposer } from '@/features/ask/question/AskComposer';
import { FollowUpField } from '@/features/ask/question/FollowUpField';
import { StarterQuestions } from '@/features/ask/tab/StarterQuestions';
import { AskHistoryRow } from '@/features/cards/AskHistoryRow';
import { Specimen } from './Specimen';

const nothing = () => {};

const answer = `**Everything that an answer can hold**, with a citation after a full stop. [citation:1]
# A heading
A sentence with two citations [citation:2][citation:3], **bold text with one [citation:4] inside**, and one that names no source. [citation:9]
- An item of a list that is long enough to take a second line on every phone [citation:2]
2. A numbered item
短い文章にも引用が付きます。【citation:3】`;

const sources: AskSource[] = [
  {
    endTime: 140_000,
    epImg: '/media/covers/1101.png',
    epSeq: 1101,
    podName: 'Harbour Notes',
    startTime: 125_000,
    text: 'Slack water is when the harbour holds its breath.',
    title: 'How Tides Keep Time',
  },
  {
    epSeq: 1102,
    podName: 'A podcast whose name is longer than its card is wide',
    startTime: 10_925_000,
    text: '',
    title: 'A title that somebody wrote at leisure, without a thought for narrow phones or for large text',
  },
  { epSeq: 1801, podName: '朝の散歩', startTime: 408_000, text: '石の音です。', title: '海の音' },
  { epSeq: 1103, title: 'Only a title' },
];

/** What the Ask tab and its pages are made of. */
export function AskSection() {
  return (
    <>
      <Specimen column title="A new question">
        <AskComposer onAsk={nothing} />
        <StarterQuestions onAsk={nothing} />
        <FollowUpField />
      </Specimen>
      <Specimen column title="Waiting for an answer">
        <AnswerWaiting isLong />
      </Specimen>
      <Specimen column title="An answer">
        <AskAnswerView answer={answer} relatedQuestions={['What comes after the answer?']} sources={sources} />
      </Specimen>
      <Specimen column title="Past questions">
        <AskHistoryRow dateLabel="Jan 1, 2027" onPress={nothing} question="What is slack water?" showDivider />
        <AskHistoryRow dateLabel={null} onPress={nothing} question="A question whose date nobody can read" />
      </Specimen>
    </>
  );
}
