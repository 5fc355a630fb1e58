/*
 * Gives screens a subscription to the download state and a value to read, made of that state and
 * the operations.
 */
import { findDownload } from './findDownload';
import type { OfflineSource, OfflineValue } from './offlineContext';
import type { OfflineDownloads, OfflineState } from './offlineDownloads';

/** The downloads for the screens. */
export function createOfflineSource(downloads: OfflineDownloads): OfflineSource {
  // The last value is kept with its state object, so repeated reads return the same reference
  // until the state is replaced.
  let shown: { state: OfflineState; value: OfflineValue } | null = null;
  return {
    subscribe: (listener) => downloads.state.subscribe(listener),
    read() {
      const state = downloads.state.getState();
      if (shown?.state !== state) shown = { state, value: createValue(downloads, state) };
      return shown.value;
    },
  };
}

/**
 * Shared constants, so the empty collections keep their identity while nothing is loaded.
 */
const NO_DOWNLOADS: OfflineValue['downloads'] = new Map();
const NO_EPISODES: OfflineValue['episodes'] = [];

function createValue(
  { operations }: OfflineDownloads,
  { userId, isLoaded, loadFailed, ...state }: OfflineState,
): OfflineValue {
  const episodes = isLoaded ? state.episodes : NO_EPISODES;
  return {
    ...operations,
    episodes,
    downloads: isLoaded ? state.downloads : NO_DOWNLOADS,
    ready: userId === null || isLoaded,
    loadFailed,
    // Searches the list chosen above, so before loading it searches an empty one.
    getEpisode: (episodeId) => findDownload(episodes, episodeId),
  };
}
