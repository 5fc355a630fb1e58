import { answerWithin } from '@/core/answerWithin';
import { systemClock } from '@/core/clock';
import { mediaRequestOptions } from '../mediaRequestOptions';

const ANSWER_WITHIN_MS = 5000;

/** Headers that change when the host changes the file. Many hosts send only some of them. */
export type RecordingVersion = { etag: string | null; lastModified: string | null; length: number | null };

/** Null if the host doesn't answer in time. */
export async function readRecordingVersion(address: string): Promise<RecordingVersion | null> {
  try {
    const ask = (signal: AbortSignal) => fetch(address, { ...mediaRequestOptions(), method: 'HEAD', signal });
    const { headers, ok } = await answerWithin(systemClock, ANSWER_WITHIN_MS, ask);
    if (!ok) return null;
    const length = Number(headers.get('content-length')) || null;
    return { etag: headers.get('etag'), lastModified: headers.get('last-modified'), length };
  } catch {
    return null;
  }
}

/** True if at least one header is equal and none differs. A missing header says nothing. */
export function isSameRecording(before: RecordingVersion | null, now: RecordingVersion | null): boolean {
  const signs = [
    [before?.etag, now?.etag],
    [before?.lastModified, now?.lastModified],
    [before?.length, now?.length],
  ].filter(([then, today]) => then && today);
  return signs.length > 0 && signs.every(([then, today]) => then === today);
}
