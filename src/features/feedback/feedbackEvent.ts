/*
 * Turns a message of the form's page into a typed event, or null. The text is parsed, checked
 * against a schema and compared with the expected form id; a submission is then searched for its
 * rating. Bad input doesn't throw on this path.
 */
import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

type FeedbackFormEvent =
  | { type: 'loaded' }
  /** `rating`: 1 to 5 stars, or null if the form has none. */
  | { type: 'submitted'; id: string; rating: number | null };

const formEvent = onFirstUse(() =>
  z.discriminatedUnion('event', [
    z.object({ event: z.literal('Tally.FormLoaded'), payload: z.object({ formId: z.string() }) }),
    z.object({
      event: z.literal('Tally.FormSubmitted'),
      payload: z.object({
        formId: z.string(),
        id: z.string().min(1),
        fields: z.array(z.object({ type: z.string(), answer: z.object({ value: z.unknown().optional() }) })),
      }),
    }),
  ]),
);

/** Reads a message of the form's page. Null for anything but an event of this form. */
export function parseFeedbackEvent(message: string, formId: string): FeedbackFormEvent | null {
  const { data } = formEvent.safeParse(readJson(message));
  // If the check failed, `data` is undefined, which never equals the id, so one comparison covers
  // both cases.
  if (data?.payload.formId !== formId) return null;
  if (data.event === 'Tally.FormLoaded') return { type: 'loaded' };
  const { fields, id } = data.payload;
  return { type: 'submitted', id, rating: readRating(fields.find(({ type }) => type === 'RATING')?.answer.value) };
}

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    // Null fits neither schema, so broken JSON ends like an unknown event.
    return null;
  }
}

function readRating(value: unknown): number | null {
  // '4' becomes 4, while '05' stays a text and matches no number of stars.
  const rating = typeof value === 'string' && /^\d$/.test(value) ? Number(value) : value;
  return [1, 2, 3, 4, 5].find((stars) => stars === rating) ?? null;
}
