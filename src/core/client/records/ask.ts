import type { RecordId } from './common';

export type AskSource = {
  epSeq: number;
  title: string;
  podName?: string;
  text?: string;
  startTime?: number /* ms, transcript clock */;
  endTime?: number /* ms */;
  epImg?: string;
  podImg?: string;
};
export type AskAnswerResult = {
  hash: string;
  answer: string /* marks: [citation:1], **bold**, "# ", "- " */;
  relatedQuestions?: string[] | null;
  sources: AskSource[] | null /* null = none */;
};
export type StoredAskAnswer = {
  Question: string;
  Sources: AskSource[] | string | null /* JSON text; null = none */;
  Answer: string; /* JSON text of {answer, sources?, relatedQuestions?}, or the plain answer */
};
export type AskHistoryItem = { AnswerHash: string; Question: string; UpdatedAt: string };
export type ChatHistoryMessage = { id: RecordId; role: string /* "user", else an answer */; content: string };
