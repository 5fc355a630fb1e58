import { isRecord } from '../../content/readProperty';
import {
  anyId,
  list,
  nullable,
  number,
  nullish,
  optional,
  record,
  text,
  textId,
  type Shape,
  type Shaped,
} from '../shapes';

const askSource = record({
  epSeq: number,
  title: text,
  podName: optional(text),
  text: optional(text),
  startTime: optional(number) /* ms, transcript clock */,
  endTime: optional(number) /* ms */,
  epImg: optional(text),
  podImg: optional(text),
});
export type AskSource = Shaped<typeof askSource>;

/** An answer names its sources by their place, so none may be left out. */
const citedSource: Shape<AskSource> = (value) => askSource(isRecord(value) ? value : {});

export const askAnswerResult = record({
  hash: optional(text) /* only sharing needs it */,
  answer: text /* marks: [citation:1], **bold**, "# ", "- " */,
  relatedQuestions: nullish(list(text)),
  sources: nullable(list(citedSource)),
});
export type AskAnswerResult = Shaped<typeof askAnswerResult>;

/** As JSON text in answers that were stored long ago. Read where the answer is. */
const storedSources: Shape<AskSource[] | string | null> = (value) => value as never;

export const storedAskAnswer = record({
  Question: text,
  Sources: storedSources,
  Answer: text /* JSON text of {answer, sources?, relatedQuestions?}, or the plain answer */,
});
export type StoredAskAnswer = Shaped<typeof storedAskAnswer>;

export const askHistoryItem = record({ AnswerHash: textId, Question: text, UpdatedAt: text });
export type AskHistoryItem = Shaped<typeof askHistoryItem>;

export const chatHistoryMessage = record({ id: anyId, role: text /* "user", else an answer */, content: text });
export type ChatHistoryMessage = Shaped<typeof chatHistoryMessage>;
