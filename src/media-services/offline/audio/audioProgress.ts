import { noteFailure } from '@/core/noteFailure';
import type { FileTransfer } from '@/platform/downloads';
import { saveJournal, type ActiveDownload, type DownloadContext, type ItemPosition } from '../downloadContext';
import type { DownloadProgress } from '../offlineRecords';
import { getPartialAudioPath } from '../offlinePaths';
import type { RecordingVersion } from './recordingVersion';
import { toByteCount } from '../toByteCount';

/** The journal need not know every byte: after a kill, the partial file tells how far it came. */
const JOURNAL_INTERVAL_MS = 2000;

export const toProgress = (
  bytesWritten: number,
  totalBytes: number,
  position: ItemPosition | null = null,
): DownloadProgress => ({ asset: 'audio', bytesWritten, totalBytes, ...position });

type ReportedProgress = { bytesWritten: number | bigint; totalBytes: number | bigint };

/** Shows every report of a transfer, and notes some in the journal. */
export function followProgress(context: DownloadContext, active: ActiveDownload, reported: ReportedProgress): void {
  const { run, transfer, position } = active;
  if (transfer.state === 'paused' || transfer.state === 'cancelled') return; // reports may come late
  const bytesWritten = toByteCount(reported.bytesWritten);
  const totalBytes = Math.max(0, toByteCount(reported.totalBytes));
  // Not all hosts can go on in the middle: the file then comes anew, as long as it is now.
  if (bytesWritten < active.bytesWritten) active.totalBytes = 0;
  active.bytesWritten = bytesWritten;
  active.totalBytes ||= totalBytes;

  context.setDownloadState(run, {
    state: 'downloading',
    progress: toProgress(bytesWritten, totalBytes, position),
    error: null,
  });
  const lastWrite = context.journalTimes.get(run.episodeId);
  if (lastWrite !== undefined && Date.now() - lastWrite < JOURNAL_INTERVAL_MS) return;
  context.journalTimes.set(run.episodeId, Date.now());
  writeProgress(context, active).catch((error) => noteFailure('downloads: store its progress', error)); // the next report tries again
}

/** From what a paused transfer can be rebuilt. Apps of before did not store `recording`. */
export type PauseData = ReturnType<FileTransfer['getPauseState']> & { recording?: RecordingVersion | null };

/** Notes in the journal how far the transfer is: it runs, or can be rebuilt from `pauseData`. */
export async function writeProgress(
  context: DownloadContext,
  active: ActiveDownload,
  pauseData: PauseData | null = null,
): Promise<void> {
  const { userId, episodeId } = active.run;
  await saveJournal(context, active.run, {
    userId,
    episodeId,
    asset: 'audio',
    sourceUrl: active.sourceUrl,
    destinationPath: getPartialAudioPath(episodeId),
    resumeJson: pauseData && JSON.stringify(pauseData),
    bytesWritten: active.bytesWritten,
    totalBytes: active.totalBytes,
    state: pauseData === null ? 'downloading' : 'paused',
    error: null,
    updatedAt: Date.now(),
  });
}
