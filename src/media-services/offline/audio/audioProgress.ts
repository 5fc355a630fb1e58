import { hasElapsed } from '@/core/clock';
import { noteFailure } from '@/core/noteFailure';
import type { FileTransfer } from '@/platform/downloads';
import { saveJournal, type ActiveDownload, type DownloadContext, type ItemPosition } from '../downloadContext';
import type { DownloadProgress } from '../offlineRecords';
import { getPartialAudioPath } from '../offlinePaths';
import type { RecordingVersion } from './recordingVersion';
import { toByteCount } from '../toByteCount';

/** Rarely is enough: after a kill, the size of the partial file tells how far the transfer came. */
const JOURNAL_INTERVAL_MS = 2000;

export const toProgress = (
  bytesWritten: number,
  totalBytes: number,
  position: ItemPosition | null = null,
): DownloadProgress => ({ asset: 'audio', bytesWritten, totalBytes, ...position });

type ReportedProgress = { bytesWritten: number | bigint; totalBytes: number | bigint };

/** Shows each progress report, and writes some of them to the journal. */
export function followProgress(context: DownloadContext, active: ActiveDownload, reported: ReportedProgress): void {
  const { run, transfer, position } = active;
  if (transfer.state === 'paused' || transfer.state === 'cancelled') return; // a late report
  const bytesWritten = toByteCount(reported.bytesWritten);
  const totalBytes = Math.max(0, toByteCount(reported.totalBytes));
  // Some hosts always send the whole file. It then starts again, perhaps with another size.
  if (bytesWritten < active.bytesWritten) active.totalBytes = 0;
  active.bytesWritten = bytesWritten;
  active.totalBytes ||= totalBytes;

  context.setDownloadState(run, {
    state: 'downloading',
    progress: toProgress(bytesWritten, totalBytes, position),
    error: null,
  });
  const lastWrite = context.journalTimes.get(run.episodeId);
  if (lastWrite !== undefined && !hasElapsed(JOURNAL_INTERVAL_MS, lastWrite)) return;
  context.journalTimes.set(run.episodeId, Date.now());
  writeProgress(context, active).catch((error) => noteFailure('downloads: store its progress', error));
}

/** Stored as JSON to continue a paused transfer later. `recording` was added later: older records lack it. */
export type PauseData = ReturnType<FileTransfer['getPauseState']> & { recording?: RecordingVersion | null };

/** Writes the transfer's progress to the journal. With `pauseData` it is paused, otherwise it runs. */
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
