const TOAST_DURATION = 2500;
const LONGEST_DURATION = 6000;
const DURATION_PER_CHARACTER = 60;

/** How long a message stays: long enough to be read. */
export function getToastDuration(message: string): number {
  return Math.min(LONGEST_DURATION, Math.max(TOAST_DURATION, DURATION_PER_CHARACTER * message.length));
}
