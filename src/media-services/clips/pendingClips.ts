import type { SQLiteBindValue, SQLiteDatabase } from 'expo-sqlite';
import { writeInOrder } from '@/core/database/transaction';
import type { ClipCapture, PendingClip } from './clipRecords';
import { capturePoint, isCalibratedAlignment } from './transcriptPoint';

/** Keeps a capture until the service has its clip. One that is handed over twice is kept once. */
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

/** The service has it. */
export const deletePendingClip = (database: SQLiteDatabase, { requestId, userId }: ClipKey) =>
  write(database, `DELETE FROM pending_clips ${THIS_CLIP}`, userId, requestId);

// What the listener asks for. A clip that is on its way is left alone.

export const cancelPendingClip = (database: SQLiteDatabase, { requestId, userId }: ClipKey) =>
  write(database, `DELETE FROM pending_clips ${THIS_CLIP} AND state <> 'sending'`, userId, requestId);

const SEND_NOW = "UPDATE pending_clips SET state = 'pending', retryAt = 0, error = NULL";

export const retryPendingClip = (database: SQLiteDatabase, { requestId, userId }: ClipKey) =>
  write(database, `${SEND_NOW} ${THIS_CLIP} AND state <> 'sending'`, userId, requestId);

/** The service has learned to keep clips until their episode is processed: those that it refused for that go again. */
export const resetNotTranscribedClips = (database: SQLiteDatabase, userId: string) =>
  write(database, `${SEND_NOW} WHERE userId = ? AND state = 'failed' AND error = 'EPISODE_NOT_TRANSCRIBED'`, userId);

// The steps of a submission.

/** The app ended while it was sending, under whichever account. */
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

/** False when the listener has cancelled it since it was read. */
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

/** The service answered that it won't make this clip. */
export const refusePendingClip = (database: SQLiteDatabase, { requestId, userId }: ClipKey, error: string) =>
  write(database, `UPDATE pending_clips SET state = 'failed', error = ? ${THIS_CLIP}`, error, userId, requestId);

/** The request failed. */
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
  writeInOrder(database, async () => (await database.runAsync(statement, values)).changes);
