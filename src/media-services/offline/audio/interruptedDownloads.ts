import type { SQLiteDatabase } from 'expo-sqlite';
import { inTransaction } from '@/core/database/transaction';
import { noteFailure } from '@/core/noteFailure';
import { i18n } from '@/locales/i18n';
import { FileTransfer } from '@/platform/downloads';
import { toProgress, type PauseData } from './audioProgress';
import { isUnderWay, saveEntry, type ActiveDownload, type DownloadContext, type DownloadRun } from '../downloadContext';
import { listInterruptedDownloads, type DownloadJournal } from '../store/downloadJournal';
import { finalizeAudioDownload, getCompletedAudioFile, markAudioDownloadFailed } from './finishAudio';
import { createTransferOptions } from './transferOptions';
import { getOfflineEpisode } from '../store/offlineEpisodes';
import { resolveDocumentFile } from '../offlineFiles';
import type { OfflineEpisode } from '../offlineRecords';

/** Stored in English. The listener sees a translated text. */
const INTERRUPTED = 'Download was interrupted. Retry to continue.';

/**
 * Handles the downloads that the last run of the app left unfinished. A paused one can continue, one with all its bytes
 * is finished, and the others are reported as interrupted. `entries` are all of the account.
 */
export async function restoreInterruptedDownloads(
  context: DownloadContext,
  userId: string,
  entries: readonly OfflineEpisode[],
): Promise<void> {
  const { database } = context;
  const journals = await listInterruptedDownloads(database, userId);
  const changed = journals.map(({ episodeId }) => episodeId);
  for (const journal of journals) {
    if (context.getUserId() !== userId) return; // the transfer would belong to the wrong account
    if (isUnderWay(context, userId, journal.episodeId)) continue;
    const run: DownloadRun = { userId, episodeId: journal.episodeId, isDeleted: false };
    if (restorePausedDownload(context, run, journal)) continue;
    const entry = await getOfflineEpisode(database, userId, journal.episodeId);
    const file = getCompletedAudioFile(journal, entry);
    const { sourceUrl, totalBytes } = journal;
    if (file && sourceUrl !== null) {
      try {
        await finalizeAudioDownload(database, { run, sourceUrl, totalBytes, file });
        continue;
      } catch (error) {
        noteFailure('downloads: finish a file of an earlier run', error);
      }
    }
    await markAudioDownloadFailed(database, run, sourceUrl ?? '', INTERRUPTED);
    showInterrupted(context, run);
  }

  // A download that was stopped before its audio has no journal.
  for (const { episode, state } of entries) {
    const run: DownloadRun = { userId, episodeId: episode.Id, isDeleted: false };
    if (state !== 'downloading' || isUnderWay(context, userId, run.episodeId)) continue;
    const entry = await getOfflineEpisode(database, userId, run.episodeId);
    if (entry?.state !== 'downloading') continue; // it had a journal
    await saveEntry(context, run, { ...entry, state: 'failed', error: INTERRUPTED, updatedAt: Date.now() });
    showInterrupted(context, run);
    changed.push(run.episodeId);
  }
  if (changed.length > 0) await context.refresh(changed);
}

/** False if the transfer can't be continued. */
function restorePausedDownload(context: DownloadContext, run: DownloadRun, journal: DownloadJournal): boolean {
  const { state, resumeJson, sourceUrl, destinationPath, bytesWritten, totalBytes } = journal;
  if (state !== 'paused' || !resumeJson || !sourceUrl || !destinationPath) return false;
  try {
    const { recording = null, ...pauseState } = JSON.parse(resumeJson) as PauseData;
    const options = createTransferOptions(context, () => active);
    const transfer = FileTransfer.restore(pauseState, resolveDocumentFile(destinationPath), options);
    const active: ActiveDownload = { run, sourceUrl, transfer, recording, bytesWritten, totalBytes, position: null };
    context.active.set(run.episodeId, active);
  } catch (error) {
    noteFailure('downloads: continue', error);
    return false;
  }
  context.setDownloadState(run, { state: 'paused', progress: toProgress(bytesWritten, totalBytes), error: null });
  return true;
}

function showInterrupted(context: DownloadContext, run: DownloadRun): void {
  context.setDownloadState(run, { state: 'failed', progress: null, error: i18n.t('downloads.errors.interrupted') });
}

/**
 * Call it before a partial file is replaced. Paused downloads of other accounts used the same file, and can't continue.
 */
export async function interruptOtherAccounts(
  database: SQLiteDatabase,
  userId: string,
  destinationPath: string,
): Promise<void> {
  const isPaused = "state = 'paused' AND destination_path = ? AND user_id <> ?";
  await inTransaction(database, async () => {
    await database.runAsync(
      `UPDATE offline_episodes SET state = 'failed', error = ?, updated_at = ?
       WHERE (user_id, episode_id) IN (SELECT user_id, episode_id FROM download_journal WHERE ${isPaused})`,
      INTERRUPTED,
      Date.now(),
      destinationPath,
      userId,
    );
    await database.runAsync(
      `UPDATE download_journal SET state = 'failed', error = ?, resume_json = NULL, updated_at = ? WHERE ${isPaused}`,
      INTERRUPTED,
      Date.now(),
      destinationPath,
      userId,
    );
  });
}
