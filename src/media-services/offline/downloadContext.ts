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
  /** Host names that end so belong to the service's own storage. */
  objectStorageHost: string | null;
};

/** What the steps of a download share. */
export type DownloadContext = DownloadsHost & {
  /** The account that is signed in now. A download keeps the one it began with. */
  getUserId: () => string | null;
  /** Downloads under way, of other accounts too: texts still come after their listener has signed out. */
  runs: Set<DownloadRun>;
  /** The account's audio transfers of this run of the app, by episode id. */
  active: Map<string, ActiveDownload>;
  /** When progress was last written to the journal, by episode id. */
  journalTimes: Map<string, number>;
  /** Null: nothing is under way any more. */
  setDownloadState: (run: DownloadRun, state: OfflineDownloadState | null) => void;
  refresh: () => Promise<void>;
};

/** One download of one account. */
export type DownloadRun = { readonly userId: string; readonly episodeId: string; isDeleted: boolean };

/** An audio file on its way: running, or paused. */
export type ActiveDownload = {
  run: DownloadRun;
  sourceUrl: string;
  transfer: FileTransfer;
  /** Of the file on its host, as it was when the transfer began; null while that isn't known. */
  recording: RecordingVersion | null;
  bytesWritten: number;
  /** What the server announced first; 0 while it hasn't. */
  totalBytes: number;
  /** The place among the items of the download that runs it. */
  position: ItemPosition | null;
};

export type ItemPosition = { itemIndex: number; itemCount: number };

export const isUnderWay = ({ runs, active }: DownloadContext, userId: string, episodeId: string): boolean =>
  active.get(episodeId)?.run.userId === userId ||
  [...runs].some((run) => run.userId === userId && run.episodeId === episodeId);

/** Ends a download whose entry was deleted meanwhile. */
export class DownloadDeleted extends Error {}

// Writes keep their order: one that is let through here comes before the deletion, which removes it too.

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
