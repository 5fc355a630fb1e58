/*
 * Keeps one account's downloads in a store and offers the operations on them. Opening an account
 * imports old downloads, reads progress and entries, restores interrupted downloads and only then
 * reports the list as loaded. Deletions go to the database first, and `refresh` then copies the
 * result into the store, so the list shows what is stored. Since the account can change while a
 * step waits, results are checked against `turn` or the current user before they are published.
 * `context` carries the running downloads, which the download functions and the deletion here
 * share.
 */
import { createStore, type StoreApi } from 'zustand/vanilla';
import { createPromiseChain } from '@/core/database/promiseChain';
import { noteFailure } from '@/core/noteFailure';
import { pauseDownload, resumeDownload } from './audio/audioDownload';
import type { DownloadContext, DownloadRun, DownloadsHost } from './downloadContext';
import { downloadEpisode, type DownloadRequest } from './downloadEpisode';
import { restoreInterruptedDownloads } from './audio/interruptedDownloads';
import { migrateLegacyOfflineEpisodes } from './legacy/legacyImport';
import type { OfflineValue } from './offlineContext';
import { deleteUnnamedFiles, deleteUnusedFiles, type DeletedDownload } from './store/fileOwners';
import {
  deleteOfflineEpisodes,
  getOfflineEpisode,
  lastChangedFirst,
  listOfflineEpisodes,
} from './store/offlineEpisodes';
import { updateOfflinePlaybackProgress, useOfflinePlaybackStore } from './offlinePlaybackStore';
import {
  getOfflineProgress,
  listOfflineProgress,
  saveOfflineProgress,
  setOfflineCompleted,
} from './store/offlineProgress';
import type { OfflineDownloadState, OfflineEpisode } from './offlineRecords';

export type OfflineState = {
  /** Undefined while the stored session has not been read. */
  userId: string | null | undefined;
  /** Reading the account's downloads has ended, with or without success. */
  isLoaded: boolean;
  loadFailed: boolean;
  episodes: OfflineEpisode[];
  downloads: ReadonlyMap<string, OfflineDownloadState>;
};

/** The functions for screens and player. */
type Operations = Omit<OfflineValue, 'episodes' | 'downloads' | 'ready' | 'loadFailed' | 'getEpisode'>;

export type OfflineDownloads = {
  state: StoreApi<OfflineState>;
  operations: Operations;
  /** Switches to another account and reads its downloads. Null: nobody is signed in. */
  openAccount: (userId: string | null) => Promise<void>;
  /** Stops all transfers. The next start continues them or reports them as interrupted. */
  close: () => void;
};

/**
 * The map is shared by every reset. That works because `showDownload` copies it instead of
 * changing it.
 */
const NOTHING = { isLoaded: false, loadFailed: false, episodes: [], downloads: new Map() };

/** The downloads of the signed-in account, without React. `OfflineProvider` publishes the state for both roots. */
export function createOfflineDownloads(host: DownloadsHost): OfflineDownloads {
  const { database } = host;
  const state = createStore<OfflineState>(() => ({ userId: undefined, ...NOTHING }));
  const getUserId = () => state.getState().userId ?? null;
  /** By account and episode, so that two downloads never write the same file. */
  const downloading = new Map<string, ReturnType<typeof downloadEpisode>>();
  const getKey = (userId: string | null, episodeId: string) => `${userId}/${episodeId}`;
  /** A new object for each load and account: results of older loads are ignored. */
  let turn = {};
  const refreshes = createPromiseChain();
  let hasTidiedUp = false;

  const context: DownloadContext = {
    ...host,
    getUserId,
    runs: new Set(),
    active: new Map(),
    journalTimes: new Map(),
    setDownloadState(run, download) {
      // A run can outlast its account or its deletion; its reports must not show up for another
      // account or bring a deleted download back.
      if (run.userId === getUserId() && !run.isDeleted) showDownload(run.episodeId, download);
    },
    refresh,
  };

  function showDownload(episodeId: string, download: OfflineDownloadState | null) {
    const downloads = new Map(state.getState().downloads);
    if (download) downloads.set(episodeId, download);
    else downloads.delete(episodeId);
    state.setState({ downloads });
  }

  /** Reads the entries again, without ids all. In turn, since an older read must not undo a newer one. */
  function refresh(episodeIds?: readonly string[]) {
    return refreshes(async () => {
      // Asked when its turn comes, not when `refresh` is called, so a queued read serves the
      // account that is then signed in.
      const userId = getUserId();
      const read = userId ? await readEntries(userId, episodeIds) : [];
      if (userId !== getUserId()) return;
      const { episodes } = state.getState();
      // The named entries are taken out even if the read found nothing, which is how a deleted one
      // disappears. The others stay the same objects.
      const unchanged = episodeIds ? episodes.filter(({ episode }) => !episodeIds.includes(episode.Id)) : [];
      state.setState({ episodes: [...read, ...unchanged].sort(lastChangedFirst) });
    });
  }

  async function readEntries(userId: string, episodeIds?: readonly string[]): Promise<OfflineEpisode[]> {
    if (!episodeIds) return listOfflineEpisodes(database, userId);
    const entries = await Promise.all(episodeIds.map((id) => getOfflineEpisode(database, userId, id)));
    return entries.filter((entry) => entry !== null);
  }

  /** Only once after each start of the app. */
  async function tidyUp() {
    if (hasTidiedUp) return;
    // Set before waiting, so that a second load can't start it too.
    hasTidiedUp = true;
    const isAnyRunning = () => context.runs.size > 0;
    await deleteUnnamedFiles(database, isAnyRunning).catch((error) => noteFailure('downloads: tidy up', error));
  }

  /** `again`: the listener tries again. Rejects if it fails, unless a newer load has begun. */
  async function load(userId: string, { again }: { again: boolean }) {
    // Also replaced by `openAccount` and `close`, which makes this load stale at its next check.
    const current = (turn = {});
    const isSuperseded = () => current !== turn;
    try {
      // Before the entries are read, so that `refresh` finds the imported ones.
      const { failed } = await migrateLegacyOfflineEpisodes(database, userId, { again });
      if (isSuperseded()) return;
      const progress = await listOfflineProgress(database, userId);
      if (isSuperseded()) return;
      if (useOfflinePlaybackStore.getState().userId === userId) useOfflinePlaybackStore.setState({ progress });
      await refresh();
      if (isSuperseded()) return;
      // Needs the entries just read, and comes before `isLoaded`, so that interrupted downloads
      // are already handled when the list counts as read.
      await restoreInterruptedDownloads(context, userId, state.getState().episodes);
      if (isSuperseded()) return;
      // An import that failed in part still shows the downloads that were read, along with the
      // offer to retry.
      state.setState({ isLoaded: true, loadFailed: failed > 0 });
      // Its failure is only noted, so it can't turn a finished load into a failed one.
      await tidyUp();
    } catch (error) {
      if (isSuperseded()) return;
      state.setState({ isLoaded: true, loadFailed: true });
      throw error;
    }
  }

  function stopTransfers() {
    for (const { transfer } of context.active.values()) transfer.cancel();
    context.active.clear();
  }

  /** A second press gets the promise of the first. */
  function downloadOnce(request: DownloadRequest): ReturnType<typeof downloadEpisode> {
    const key = getKey(getUserId(), request.episode.Id);
    const underWay = downloading.get(key);
    if (underWay) return underWay;
    const download = downloadEpisode(context, request).finally(() => {
      // `abandon` may have removed this promise and a new download taken its key; that one must
      // stay.
      if (downloading.get(key) === download) downloading.delete(key);
    });
    downloading.set(key, download);
    return download;
  }

  /** After this call, no running download can write the entry again. */
  function abandon(userId: string, episodeId: string) {
    downloading.delete(getKey(userId, episodeId));
    const isMeant = (run: DownloadRun) => run.userId === userId && run.episodeId === episodeId;
    const active = context.active.get(episodeId);
    // A run may be in `runs`, be held by the active transfer, or both. Once it is marked,
    // `setDownloadState` ignores its reports.
    for (const run of [...context.runs, ...(active ? [active.run] : [])]) if (isMeant(run)) run.isDeleted = true;
    active?.transfer.cancel();
    context.active.delete(episodeId);
    if (state.getState().downloads.has(episodeId)) showDownload(episodeId, null);
  }

  async function remove(userId: string, episodeIds: string[]) {
    // Comes first, since a run still going could store the entry again after its deletion.
    for (const episodeId of episodeIds) abandon(userId, episodeId);
    let deleted: DeletedDownload[] = [];
    try {
      deleted = await deleteOfflineEpisodes(database, userId, episodeIds);
      updateOfflinePlaybackProgress(userId, episodeIds, null);
    } finally {
      // Also after a failure, so the list shows what the database still has. One id is read alone;
      // with several, or none, all entries are.
      await refresh(episodeIds.length === 1 ? episodeIds : undefined);
    }
    // Reached only if the entries were deleted: files of a download that is still listed must
    // stay.
    await deleteUnusedFiles(database, deleted);
  }

  async function publishProgress(userId: string, episodeId: string) {
    // Read back from the database, so the playback store gets what was stored, not what was passed
    // in.
    updateOfflinePlaybackProgress(userId, [episodeId], await getOfflineProgress(database, userId, episodeId));
  }

  const operations: Operations = {
    async getProgress(episodeId) {
      const userId = getUserId();
      return userId ? getOfflineProgress(database, userId, episodeId) : null;
    },
    async saveProgress(episodeId, position, duration) {
      const userId = getUserId();
      if (!userId) return;
      await saveOfflineProgress(database, userId, episodeId, position, duration);
      await publishProgress(userId, episodeId);
    },
    async setCompleted(episodeId, completed) {
      const userId = getUserId();
      if (!userId) return;
      await setOfflineCompleted(database, userId, episodeId, completed);
      await publishProgress(userId, episodeId);
    },

    downloadEpisode: downloadOnce,
    pauseDownload: async (episodeId) => pauseDownload(context, episodeId),
    resumeDownload: (episodeId) => resumeDownload(context, episodeId),
    async deleteEpisode(episodeId) {
      const userId = getUserId();
      if (!userId) return;
      await remove(userId, [episodeId]);
    },
    async deleteAll() {
      const userId = getUserId();
      if (!userId) return;
      const episodeIds = state.getState().episodes.map(({ episode }) => episode.Id);
      state.setState({ downloads: new Map() });
      await remove(userId, episodeIds);
    },
    refresh: () => refresh(),
    async retryLoad() {
      const userId = getUserId();
      if (!userId) return;
      state.setState({ isLoaded: false, loadFailed: false });
      await load(userId, { again: true });
    },
  };

  return {
    state,
    operations,
    async openAccount(userId) {
      // At the start the account is undefined, so even null gets through and records that nobody
      // is signed in.
      if (userId === state.getState().userId) return;
      // Before anything else, so that a running load of the previous account can't publish, even
      // if nobody signs in now.
      turn = {};
      stopTransfers();
      useOfflinePlaybackStore.setState({ userId, progress: new Map() });
      state.setState({ userId, ...NOTHING });
      if (userId) await load(userId, { again: false }).catch(() => {}); // `loadFailed` shows it
    },
    close() {
      turn = {};
      stopTransfers();
      // Undefined rather than null or the old id, so that opening the same account later isn't
      // taken for no change.
      state.setState({ userId: undefined, ...NOTHING });
    },
  };
}
