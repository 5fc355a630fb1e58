import { flag, nullish, number, oneOf, optional, record, type Shaped } from '../shapes';

/** How most replies look on the wire. The client opens it: screens get the `result`, or a `RefusalError`. */
export type ReplyEnvelope<R = unknown> = {
  success: boolean;
  errorCode?: string /* kebab-case */;
  errorMessage?: string;
  result?: R | null;
};

export type RecordId = string | number; // only compared and put into paths

export const workStatuses = ['waiting', 'processing', 'done', 'failed'] as const;
export const workStatus = oneOf(workStatuses);
export type WorkStatus = Shaped<typeof workStatus>;

export const queueState = record({ Status: workStatus, Progress: nullish(number) /* % */ });
export type QueueState = Shaped<typeof queueState>;

/** The listener's stored position. */
export const savedPlayback = record({
  time: number /* s */,
  duration: nullish(number) /* s */,
  progress: nullish(number) /* % */,
  completed: optional(flag),
});
export type SavedPlayback = Shaped<typeof savedPlayback>;

export type RateLimit = number | { expireAt: number }; // > 0; below 1e12 seconds, else ms since the epoch

export const languageValues = [
  'English',
  'Chinese', // simplified
  'Traditional Chinese',
  'Japanese',
  'Korean',
  'Czech',
  'French',
  'German',
  'Hindi',
  'Polish',
  'Portuguese',
  'Russian',
  'Spanish',
] as const;
export type LanguageValue = (typeof languageValues)[number];
