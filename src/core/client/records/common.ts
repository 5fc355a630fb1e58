export type ReplyEnvelope<R = unknown> = {
  success: boolean;
  errorCode?: string /* kebab-case */;
  errorMessage?: string;
  result?: R | null;
};
export type RecordId = string | number; // only compared and put into paths
export type WorkStatus = 'waiting' | 'processing' | 'done' | 'failed';
export type QueueState = { Status: WorkStatus; Progress?: number | null /* % */ };
export type SavedPlayback = {
  // the listener's stored position
  time: number /* s */;
  duration?: number | null /* s */;
  progress?: number | null /* % */;
  completed?: boolean;
};
export type RateLimit = number | { expireAt: number }; // > 0; below 1e12 seconds, else ms since the epoch
export type LanguageValue =
  | 'English'
  | 'Chinese' /* simplified */
  | 'Traditional Chinese'
  | 'Japanese'
  | 'Korean'
  | 'Czech'
  | 'French'
  | 'German'
  | 'Hindi'
  | 'Polish'
  | 'Portuguese'
  | 'Russian'
  | 'Spanish'; //
