import type { SQLiteDatabase } from 'expo-sqlite';
import { ApiError } from '@/core/client/apiError';
import type { NewClip } from '@/core/client/paths/clips';
import { RefusalError } from '@/core/client/refusal';
import type { ClipCaptureContext, PendingClip } from './clipRecords';
import {
  claimPendingClip,
  deletePendingClip,
  fixPendingPoint,
  getPendingClips,
  recordFailedAttempt,
  refusePendingClip,
  releasePendingClip,
  type LocatedClip,
} from './pendingClips';
import { resolvePendingPlayingDuration, resolvePendingPoint } from './transcriptPoint';

type SubmitOptions = {
  db: SQLiteDatabase;
  /** The account that is signed in now. */
  account: () => string | null;
  /** What plays now. Ad detection may have ended since the capture. */
  context: () => ClipCaptureContext | null;
  /** Rejects if the service has made no clip. */
  send: (body: NewClip) => Promise<void>;
  /** After every change of a clip. */
  changed: () => Promise<void>;
  submitted: (requestId: string) => void;
  /** The clip has failed for good: only the listener can send it again. */
  failed?: (clip: PendingClip, code: string | undefined) => void;
  now?: () => number;
  /** False: the service can't tell a repeated request from a new one, so nothing is sent. */
  canSubmit?: boolean;
  /** The service may keep the clip until its episode has been processed. */
  waitForEpisode?: boolean;
};

const LONGEST_DELAY_MS = 300_000;
/** Refusals that pass: trouble of the service, and a request that still had the token of the previous account. */
const PASSING_CODES = ['UNKNOWN_ERROR', 'ACCOUNT_MISMATCH'];

export const retryDelay = (attempts: number): number => Math.min(LONGEST_DELAY_MS, 2000 * 2 ** Math.min(attempts, 8));

/**
 * Sends the clips that are due, one after another. It may be interrupted at any point: the next run repeats the request
 * with the same id, and the service still makes one clip.
 */
export async function submitPendingClips(options: SubmitOptions): Promise<void> {
  const { account, canSubmit = true, changed, context, db, now = Date.now } = options;
  const userId = account();
  if (userId === null) return;

  for (const clip of await getPendingClips(db, userId)) {
    if (account() !== userId) return;
    const wait = clip.retryAt - now();
    // No wait is longer than this. If one seems to be, the phone's clock was wrong before.
    if (clip.state === 'failed' || (wait > 0 && wait <= LONGEST_DELAY_MS)) continue;
    const point = resolvePendingPoint(clip, context());
    if (point === null) continue;
    const located = { ...clip, point, playingDuration: resolvePendingPlayingDuration(clip, context()) };

    if (!canSubmit) {
      if (clip.point !== null) continue;
      await fixPendingPoint(db, located);
    } else {
      if (!(await claimPendingClip(db, located))) continue;
      await changed();
      if (account() !== userId) {
        await releasePendingClip(db, clip);
        return;
      }
      await submit(located, options);
    }
    await changed();
  }
}

async function submit(clip: LocatedClip, options: SubmitOptions): Promise<void> {
  const { account, db, failed, send, submitted } = options;
  try {
    await send(toRequest(clip, options));
  } catch (error) {
    if (error instanceof RefusalError && !error.isEmpty && !PASSING_CODES.includes(error.code ?? '')) {
      await refusePendingClip(db, clip, error.code ?? 'failed');
      failed?.(clip, error.code ?? undefined);
    } else await handleFailure(clip, options, error);
    return;
  }
  await deletePendingClip(db, clip);
  if (account() === clip.userId) submitted(clip.requestId);
}

const toRequest = (clip: LocatedClip, { waitForEpisode }: SubmitOptions): NewClip => ({
  episodeId: clip.episodeId,
  point: clip.point,
  requestId: clip.requestId,
  expectedUserId: clip.userId,
  ...(waitForEpisode ? { waitForEpisode } : {}),
  ...(clip.playingDuration === null ? {} : { playingDuration: clip.playingDuration }),
});

async function handleFailure(clip: PendingClip, options: SubmitOptions, error: unknown): Promise<void> {
  const { db, failed, now = Date.now } = options;
  const retryAt = now() + retryDelay(clip.attempts);
  if (!isFinal(error)) {
    await recordFailedAttempt(db, clip, { state: 'pending', error: 'network', retryAt });
    return;
  }
  const code = `HTTP_${error.status}`;
  await recordFailedAttempt(db, clip, { state: 'failed', error: code, retryAt });
  failed?.(clip, code);
}

/**
 * Repeating the request would not help. It does after an outdated token (401), a time-out (408) or too many requests
 * (429).
 */
const isFinal = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.status >= 400 && error.status < 500 && ![401, 408, 429].includes(error.status);
