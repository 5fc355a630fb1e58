import type { SQLiteDatabase } from 'expo-sqlite';
import { ApiError } from '@/core/client/apiError';
import type { NewClip } from '@/core/client/paths/clips';
import type { ReplyEnvelope } from '@/core/client/records/common';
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

export type SubmitOptions = {
  db: SQLiteDatabase;
  /** Who is signed in by now. */
  account: () => string | null;
  /** What plays by now: ad detection of the same item may have ended since the capture. */
  context: () => ClipCaptureContext | null;
  /** Rejects with an `ApiError` when the service answers with a failure. */
  send: (body: NewClip) => Promise<ReplyEnvelope<{ clipId: number }>>;
  /** After every change of a clip. */
  changed: () => Promise<void>;
  submitted: (requestId: string) => void;
  /** From now on the clip waits for the listener. */
  failed?: (clip: PendingClip, code: string | undefined) => void;
  now?: () => number;
  /** False: the service can't tell a repeated request from a new one, so nothing is sent. */
  canSubmit?: boolean;
  /** The service may keep the clip until its episode has been processed. */
  waitForEpisode?: boolean;
};

const LONGEST_DELAY_MS = 300_000;
/** Refusals that pass by themselves: trouble of the service, and a token of another account that was signed in before. */
const PASSING_CODES = ['UNKNOWN_ERROR', 'ACCOUNT_MISMATCH'];

export const retryDelay = (attempts: number): number => Math.min(LONGEST_DELAY_MS, 2000 * 2 ** Math.min(attempts, 8));

/**
 * Sends what is due, one clip after another. Whatever cuts it off, a later run sends the same request id again, and
 * the service makes one clip of it.
 */
export async function submitPendingClips(options: SubmitOptions): Promise<void> {
  const { account, canSubmit = true, changed, context, db, now = Date.now } = options;
  const userId = account();
  if (userId === null) return;

  for (const clip of await getPendingClips(db, userId)) {
    if (account() !== userId) return;
    const wait = clip.retryAt - now();
    // A longer wait than the longest comes from a clock that was wrong.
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
  let reply: Awaited<ReturnType<typeof send>>;
  try {
    reply = await send(toRequest(clip, options));
  } catch (error) {
    await handleFailure(clip, options, error);
    return;
  }
  const { errorCode, result, success } = reply;
  if (success && result) {
    await deletePendingClip(db, clip);
    if (account() === clip.userId) submitted(clip.requestId);
  } else if (errorCode && PASSING_CODES.includes(errorCode)) {
    await handleFailure(clip, options, null);
  } else {
    await refusePendingClip(db, clip, errorCode ?? 'failed');
    failed?.(clip, errorCode);
  }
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

/** The request itself is at fault. An outdated token, a time-out, too many requests and trouble of the service pass. */
const isFinal = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.status >= 400 && error.status < 500 && ![401, 408, 429].includes(error.status);
