import { answerWithin } from '@/core/answerWithin';
import { systemClock } from '@/core/clock';
import { mediaRequestOptions } from '../mediaRequestOptions';

const ANSWER_WITHIN_MS = 5000;
/** How long to wait before each question, when a transfer has broken off. Together with the answers: two minutes. */
const WAITS_MS = [0, 2000, 10_000, 30_000, 60_000];

/** Headers that change when the host changes the file. Many hosts send only some of them. */
export type RecordingVersion = { etag: string | null; lastModified: string | null; length: number | null };

/** Null if there is no answer: without network, say. That tells nothing about the file. */
export async function readRecordingVersion(address: string): Promise<RecordingVersion | null> {
  try {
    const ask = (signal: AbortSignal) => fetch(address, { ...mediaRequestOptions(), method: 'HEAD', signal });
    const { headers, ok } = await answerWithin(systemClock, ANSWER_WITHIN_MS, ask);
    if (!ok) return { etag: null, lastModified: null, length: null };
    const length = Number(headers.get('content-length')) || null;
    return { etag: headers.get('etag'), lastModified: headers.get('last-modified'), length };
  } catch {
    return null;
  }
}

/** A transfer, with the version of the host's file when it began. The size may be known only from the transfer. */
type Begun = { sourceUrl: string; recording: RecordingVersion | null; totalBytes: number };

/** True if at least one header is equal and none differs. A missing header says nothing. */
export function isSameRecording({ recording, totalBytes }: Begun, now: RecordingVersion): boolean {
  const signs = [
    [recording?.etag, now.etag],
    [recording?.lastModified, now.lastModified],
    [totalBytes || recording?.length, now.length],
  ].filter(([then, today]) => then && today);
  return signs.length > 0 && signs.every(([then, today]) => then === today);
}

/** Waits until the host answers again. True if it still has the same file; false after two minutes without an answer. */
export async function waitForRecording(begun: Begun): Promise<boolean> {
  for (const wait of WAITS_MS) {
    // Timers stand still while the phone is put away, so the first question must not need one.
    if (wait > 0) await new Promise<void>((resolve) => void systemClock.after(wait, resolve));
    const now = await readRecordingVersion(begun.sourceUrl);
    if (now) return isSameRecording(begun, now);
  }
  return false;
}
