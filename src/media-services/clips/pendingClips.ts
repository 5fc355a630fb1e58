import type { SQLiteBindValue, SQLiteDatabase } from 'expo-sqlite';
import { runInOrder } from '@/core/database/transaction';
import type { ClipCapture, PendingClip } from './clipRecords';
import { capturePoint, isCalibratedAlignment } from './transcriptPoint';

/** Stores a capture. A second one with the same id is ignored. */
export async function saveClipCapture(database: SQLiteDatabase, capture: ClipCapture): Promise<void> {
  const point = capturePoint(capture);
  const playingDuration = isCalibratedAlignment(capture.alignmentStatus) ? null : (capture.playingDuration ?? null);
  await write(
    database,
    `INSERT OR IGNORE INTO pending_clips
       (requestId, userId, episodeId, episodeTitle, sessionId, position, point, createdAt, state, playingDuration)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)`,
    capture.requestId,
    capture.userId,
    capture.episodeId,
    capture.episodeTitle,
    capture.sessionId,
    capture.position,
    point,
    capture.createdAt,
    point === null ? 'aligning' : 'pending',
    playingDuration,
  );
}

/** The newest first. */
export const getPendingClips = (database: SQLiteDatabase, userId: string): Promise<PendingClip[]> =>
  database.getAllAsync<PendingClip>('SELECT * FROM pending_clips WHERE userId = ? ORDER BY createdAt DESC', userId);

type ClipKey = Pick<PendingClip, 'userId' | 'requestId'>;
/** A clip whose moment has been found in the transcript. */
export type LocatedClip = PendingClip & { point: number };

const THIS_CLIP = 'WHERE userId = ? AND requestId = ?';

/** The service has made the clip. */
export const deletePendingClip = (database: SQLiteDatabase, { requestId, userId }: ClipKey) =>
  write(database, `DELETE FROM pending_clips ${THIS_CLIP}`, userId, requestId);

// Actions of the listener. They don't touch a clip that is being sent.

export const cancelPendingClip = (database: SQLiteDatabase, { requestId, userId }: ClipKey) =>
  write(database, `DELETE FROM pending_clips ${THIS_CLIP} AND state <> 'sending'`, userId, requestId);

const SEND_NOW = "UPDATE pending_clips SET state = 'pending', retryAt = 0, error = NULL";

export const retryPendingClip = (database: SQLiteDatabase, { requestId, userId }: ClipKey) =>
  write(database, `${SEND_NOW} ${THIS_CLIP} AND state <> 'sending'`, userId, requestId);

/** For a service that can now wait for the transcript: sends the clips again that it had refused without one. */
export const resetNotTranscribedClips = (database: SQLiteDatabase, userId: string) =>
  write(database, `${SEND_NOW} WHERE userId = ? AND state = 'failed' AND error = 'EPISODE_NOT_TRANSCRIBED'`, userId);

// The steps of a submission.

/** The app ended while it was sending. For all accounts. */
export const releaseInterruptedClips = (database: SQLiteDatabase) =>
  write(database, "UPDATE pending_clips SET state = 'pending' WHERE state = 'sending'");

export const fixPendingPoint = (database: SQLiteDatabase, clip: LocatedClip) =>
  write(
    database,
    `UPDATE pending_clips SET point = ?, playingDuration = ?, state = 'pending' ${THIS_CLIP} AND point IS NULL`,
    clip.point,
    clip.playingDuration,
    clip.userId,
    clip.requestId,
  );

/** False if the listener has cancelled the clip meanwhile. */
export const claimPendingClip = async (database: SQLiteDatabase, clip: LocatedClip): Promise<boolean> =>
  (await write(
    database,
    `UPDATE pending_clips SET point = ?, playingDuration = ?, state = 'sending' ${THIS_CLIP} AND state <> 'failed'`,
    clip.point,
    clip.playingDuration,
    clip.userId,
    clip.requestId,
  )) > 0;

export const releasePendingClip = (database: SQLiteDatabase, { requestId, userId }: ClipKey) =>
  write(database, `UPDATE pending_clips SET state = 'pending' ${THIS_CLIP}`, userId, requestId);

/** The service answered, and refused the clip. */
export const refusePendingClip = (database: SQLiteDatabase, { requestId, userId }: ClipKey, error: string) =>
  write(database, `UPDATE pending_clips SET state = 'failed', error = ? ${THIS_CLIP}`, error, userId, requestId);

/** The request failed, or the service had trouble. */
export const recordFailedAttempt = (
  database: SQLiteDatabase,
  { requestId, userId }: ClipKey,
  { error, retryAt, state }: Pick<PendingClip, 'error' | 'retryAt' | 'state'>,
) =>
  write(
    database,
    `UPDATE pending_clips SET state = ?, error = ?, attempts = attempts + 1, retryAt = ? ${THIS_CLIP}`,
    state,
    error,
    retryAt,
    userId,
    requestId,
  );

/** Gives the number of rows that were written. */
const write = (database: SQLiteDatabase, statement: string, ...values: SQLiteBindValue[]): Promise<number> =>
  runInOrder(database, async () => (await database.runAsync(statement, values)).changes);
