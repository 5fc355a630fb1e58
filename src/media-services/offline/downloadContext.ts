import type { SQLiteDatabase } from 'expo-sqlite';
import type { ServiceClient } from '@/core/client/typedClient';
import type { FileTransfer } from '@/platform/downloads';
import type { RecordingVersion } from './audio/recordingVersion';
import { upsertDownloadJournal, type DownloadJournal } from './store/downloadJournal';
import { upsertOfflineEpisode } from './store/offlineEpisodes';
import type { OfflineDownloadState, OfflineEpisode } from './offlineRecords';

export type DownloadsHost = {
  database: SQLiteDatabase;
  apiClient: ServiceClient;
  /** Host names with this ending belong to the service's own storage. */
  objectStorageHost: string | null;
};

/** Shared by all steps of a download. */
export type DownloadContext = DownloadsHost & {
  /** The account that is signed in now. A running download keeps the account that started it. */
  getUserId: () => string | null;
  /** Running downloads. After a sign-out, one may still have to end. */
  runs: Set<DownloadRun>;
  /** The signed-in account's audio transfers, running or paused, by episode id. */
  active: Map<string, ActiveDownload>;
  /** When progress was last written to the journal, by episode id. */
  journalTimes: Map<string, number>;
  /** Null removes the state. */
  setDownloadState: (run: DownloadRun, state: OfflineDownloadState | null) => void;
  /** Reads these entries again. */
  refresh: (episodeIds: readonly string[]) => Promise<void>;
};

/** One download of one account. */
export type DownloadRun = { readonly userId: string; readonly episodeId: string; isDeleted: boolean };

/** A running or paused transfer of an audio file. */
export type ActiveDownload = {
  run: DownloadRun;
  sourceUrl: string;
  transfer: FileTransfer;
  /** The version of the host's file when the transfer began; null while unknown. */
  recording: RecordingVersion | null;
  bytesWritten: number;
  /** The size that the host told first; 0 while unknown. */
  totalBytes: number;
  /** Which of the download's items this is; null after a resume. */
  position: ItemPosition | null;
};

export type ItemPosition = { itemIndex: number; itemCount: number };

export const isUnderWay = ({ runs, active }: DownloadContext, userId: string, episodeId: string): boolean =>
  active.get(episodeId)?.run.userId === userId ||
  [...runs].some((run) => run.userId === userId && run.episodeId === episodeId);

/** Thrown to end a download whose entry has been deleted. */
export class DownloadDeleted extends Error {}

// Database writes run in the order of their calls: a write that passes `refuseDeleted` comes before the deletion, which
// then removes it.

export async function saveEntry({ database }: DownloadContext, run: DownloadRun, entry: OfflineEpisode): Promise<void> {
  refuseDeleted(run);
  await upsertOfflineEpisode(database, entry);
}

export async function saveJournal(
  { database }: DownloadContext,
  run: DownloadRun,
  journal: DownloadJournal,
): Promise<void> {
  refuseDeleted(run);
  await upsertDownloadJournal(database, journal);
}

export function refuseDeleted(run: DownloadRun): void {
  if (run.isDeleted) throw new DownloadDeleted();
}
