/*
 * Brings an audio download to its end, either as a ready entry or as a recorded failure. A
 * received file is checked, moved to its final path, measured and digested, and only then do entry
 * and journal change together in one transaction. A failure keeps a journal row with the byte
 * counts known so far. After a restart, `getCompletedAudioFile` looks for a file that already has
 * all its bytes, and the caller passes it to `finalizeAudioDownload`.
 */
import type { File } from 'expo-file-system';
import type { SQLiteDatabase } from 'expo-sqlite';
import { inTransaction } from '@/core/database/transaction';
import { readFileDigest, readFileStart } from '@/platform/fileContents';
import { isStreamProxyUrl } from '@/playback/audioAddresses';
import { refuseDeleted, type DownloadRun } from '../downloadContext';
import { DownloadFailure } from '../downloadFailure';
import {
  getDownloadJournal,
  clearDownloadJournal,
  writeDownloadJournal,
  type DownloadJournal,
} from '../store/downloadJournal';
import { getOfflineEpisode, writeOfflineEpisode } from '../store/offlineEpisodes';
import { resolveDocumentFile } from '../offlineFiles';
import { getOfflineAudioPath, isSafeOfflineRelativePath } from '../offlinePaths';
import type { OfflineEpisode } from '../offlineRecords';

type FinishedAudio = { run: DownloadRun; sourceUrl: string; totalBytes: number; file: File };

/** Checks the received file, gives it its final name, and marks the entry as ready. */
export async function finalizeAudioDownload(database: SQLiteDatabase, finished: FinishedAudio): Promise<void> {
  const { run, sourceUrl, totalBytes, file } = finished;
  const entry = await getOfflineEpisode(database, run.userId, run.episodeId);
  // A total of 0 means the size is unknown, so a file that isn't empty is enough. With a total of
  // 5000, a file of 4999 bytes is refused.
  const isWhole = file.exists && file.size > 0 && (totalBytes === 0 || file.size === totalBytes);
  // Hotel networks and some hosts answer with a web page instead of the audio.
  const isRecording = isWhole && !/^\s*</.test(await readFileStart(file, 64));
  // The entry may be deleted during the awaits above. This is asked before the move and again
  // after the digest, so that a deleted entry isn't written back.
  refuseDeleted(run);
  if (!entry || !isRecording) throw new DownloadFailure('downloads.errors.incomplete');

  const { Id, Link, LinkType } = entry.episode;
  const path = getOfflineAudioPath(Id, (isStreamProxyUrl(sourceUrl) && Link) || sourceUrl, LinkType);
  const target = resolveDocumentFile(path);
  // The file may already be at its final path, if an earlier run ended between the move and the
  // transaction.
  if (file.uri !== target.uri) file.moveSync(target, { overwrite: true });
  const audio = { path, size: target.size, md5: await readFileDigest(target) };
  refuseDeleted(run);
  await inTransaction(database, async () => {
    await writeOfflineEpisode(database, { ...entry, audio, error: null, state: 'ready', updatedAt: Date.now() });
    await clearDownloadJournal(database, run.userId, run.episodeId);
    // Other accounts use the same file, which has just been replaced.
    await database.runAsync(
      'UPDATE offline_episodes SET audio_size = ?, audio_md5 = ? WHERE audio_path = ? AND user_id <> ?',
      audio.size,
      audio.md5,
      audio.path,
      run.userId,
    );
  });
}

/** The complete file of a download that was interrupted after its last byte. Null if there is none. */
export function getCompletedAudioFile(journal: DownloadJournal, entry: OfflineEpisode | null): File | null {
  const { episodeId, sourceUrl, destinationPath, totalBytes } = journal;
  // Without a known size, a partial file can't be told from a whole one.
  if (totalBytes <= 0) return null;
  const finalPath = sourceUrl && entry && getOfflineAudioPath(episodeId, sourceUrl, entry.episode.LinkType);
  // The final path is tried too, because the file may have been moved before the journal was
  // cleared.
  for (const path of [destinationPath, finalPath]) {
    if (!path || !isSafeOfflineRelativePath(path)) continue;
    const file = resolveDocumentFile(path);
    if (file.exists && file.size === totalBytes) return file;
  }
  return null;
}

/** Writes the failure to the journal and the entry. */
export async function markAudioDownloadFailed(
  database: SQLiteDatabase,
  run: DownloadRun,
  sourceUrl: string,
  error: string,
): Promise<void> {
  refuseDeleted(run);
  const { userId, episodeId } = run;
  await inTransaction(database, async () => {
    // Read inside the transaction, so that the new row keeps the path and byte counts. Without a
    // row they become null and 0.
    const journal = await getDownloadJournal(database, userId, episodeId);
    await writeDownloadJournal(database, {
      userId,
      episodeId,
      asset: 'audio',
      sourceUrl,
      destinationPath: journal?.destinationPath ?? null,
      resumeJson: null,
      bytesWritten: journal?.bytesWritten ?? 0,
      totalBytes: journal?.totalBytes ?? 0,
      state: 'failed',
      error,
      updatedAt: Date.now(),
    });
    const entry = await getOfflineEpisode(database, userId, episodeId);
    if (entry) await writeOfflineEpisode(database, { ...entry, state: 'failed', error, updatedAt: Date.now() });
  });
}
