import { z } from 'zod';
import type { AskSource, StoredAskAnswer } from '@/core/client/records/ask';
import { isRecord, parseJson } from '@/core/content/readProperty';
import { onFirstUse } from '@/core/onFirstUse';
import { normalizeAnswerText } from './askAnswerText';

/** What an answer page shows. Source 1 is the first of `sources`. */
export type AskAnswerContent = { answer: string; relatedQuestions: string[]; sources: AskSource[] };

const sourceSchema: z.ZodType<AskSource> = onFirstUse(() =>
  z.object({
    epSeq: z.number(),
    title: z.string(),
    podName: z.string().catch(''),
    text: z.string().catch(''),
    startTime: z.number().optional().catch(undefined),
    endTime: z.number().optional().catch(undefined),
    epImg: z.string().optional().catch(undefined),
    podImg: z.string().optional().catch(undefined),
  }),
);

/** Takes a list or its JSON text. Leaves out what names no episode. */
export function parseAskSources(value: unknown): AskSource[] {
  const list = typeof value === 'string' ? parseJson(value) : value;
  if (!Array.isArray(list)) return [];
  return list.flatMap((entry) => sourceSchema.safeParse(entry).data ?? []);
}

/** A stored answer is the JSON text of an object. Old ones are only the text. */
export function parseStoredAskAnswer(
  answerText: StoredAskAnswer['Answer'],
  recordSources: StoredAskAnswer['Sources'],
): AskAnswerContent {
  const parsed = parseJson(answerText);
  if (isRecord(parsed) && typeof parsed.answer === 'string') {
    const { answer, relatedQuestions } = parsed;
    const ownSources = parseAskSources(parsed.sources);
    return {
      answer: normalizeAnswerText(answer),
      relatedQuestions: Array.isArray(relatedQuestions) ? relatedQuestions.filter(isText) : [],
      sources: ownSources.length > 0 ? ownSources : parseAskSources(recordSources),
    };
  }
  return {
    answer: normalizeAnswerText(isText(parsed) ? parsed : answerText),
    relatedQuestions: [],
    sources: parseAskSources(recordSources),
  };
}

const isText = (value: unknown): value is string => typeof value === 'string';

/** Where the quoted passage begins, in seconds of the transcript. Null if the source has no time. */
export function getAskSourceSeconds({ startTime, endTime }: AskSource): number | null {
  // Sources without a time come with two zeros, too.
  const hasTime = startTime !== undefined && (startTime !== 0 || Boolean(endTime));
  return hasTime ? startTime / 1000 : null;
}
