import { useSyncExternalStore } from 'react';
import { createRuntimeContext } from '@/core/runtimeContext';
import type { DownloadRequest } from './downloadEpisode';
import type { OfflineDownloadState, OfflineEpisode, OfflineProgress } from './offlineRecords';

/** The signed-in account's downloads. Lists are empty until they have been read. */
export type OfflineValue = {
  /** Last changed first. */
  episodes: OfflineEpisode[];
  /** Running, paused and failed downloads since the app started, by episode id. */
  downloads: ReadonlyMap<string, OfflineDownloadState>;
  /** The account is known, and its downloads have been read. */
  ready: boolean;
  /** Some downloads could not be read: the screen offers `retryLoad`. */
  loadFailed: boolean;
  getEpisode: (episodeId: string) => OfflineEpisode | null;
  getProgress: (episodeId: string) => Promise<OfflineProgress | null>;
  saveProgress: (episodeId: string, position: number, duration: number) => Promise<void>;
  setCompleted: (episodeId: string, completed: boolean) => Promise<void>;
  /** Resolves when everything chosen is stored, or when the audio was paused. */
  downloadEpisode: (request: DownloadRequest) => Promise<'complete' | 'paused'>;
  pauseDownload: (episodeId: string) => Promise<void>;
  /** Resolves when the audio is stored, or paused again. */
  resumeDownload: (episodeId: string) => Promise<void>;
  deleteEpisode: (episodeId: string) => Promise<void>;
  deleteAll: () => Promise<void>;
  refresh: () => Promise<void>;
  retryLoad: () => Promise<void>;
};

/**
 * The source of the value. It is always the same object, so that `useOfflineSelector` renders only when its selection
 * changes.
 */
export type OfflineSource = { subscribe: (listener: () => void) => () => void; read: () => OfflineValue };

export const OfflineSourceContext = createRuntimeContext<OfflineSource>();

/** All of it. Renders ten times a second while a download runs: only for what shows the progress. */
export const useOffline = (): OfflineValue => useOfflineSelector((offline) => offline);

/** Renders only when the selection changes: `useOfflineSelector(({ getEpisode }) => getEpisode(id))`. */
export function useOfflineSelector<Selected>(select: (offline: OfflineValue) => Selected): Selected {
  const source = OfflineSourceContext.useValue();
  if (!source) throw new Error('useOffline must be used inside OfflineProvider');
  const read = () => select(source.read());
  return useSyncExternalStore(source.subscribe, read, read);
}
