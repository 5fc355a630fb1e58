import type { LanguageValue } from '@/core/client/records/common';
import type { EpisodeContent, EpisodeRecord } from '@/core/client/records/episodes';

/** One downloaded episode of one account. Paths are relative to the app's document directory, times in ms. */
export type OfflineEpisode = {
  userId: string;
  /** The service's record when the last download began. */
  episode: EpisodeRecord;
  audio: StoredAudio | null;
  textPath: string | null;
  /** Paths by language code. */
  translations: Partial<Record<LanguageValue, string>>;
  podcastCoverPath: string | null;
  episodeCoverPath: string | null;
  state: 'downloading' | 'paused' | 'ready' | 'failed';
  /** The last failure, as it was shown. */
  error: string | null;
  createdAt: number;
  updatedAt: number;
};

export type StoredAudio = { path: string; size: number; md5: string | null };

/** Seconds. */
export type OfflineProgress = { position: number; duration: number; completed: boolean };

/** The content of a stored text or translation. */
export type OfflineTextFile = EpisodeContent;

export type DownloadSelection = { audio: boolean; text: boolean; translations: LanguageValue[] };

/** The item that is being fetched. Byte counts are 0 while unknown. */
export type DownloadProgress = {
  asset: 'cover' | 'text' | 'translation' | 'audio' | 'saving';
  bytesWritten: number;
  totalBytes: number;
  language?: LanguageValue;
  /** Number of this item, from 1. */
  itemIndex?: number;
  itemCount?: number;
};

/** The state of a download since the app started. A finished one has none. */
export type OfflineDownloadState = {
  state: 'downloading' | 'paused' | 'failed';
  progress: DownloadProgress | null;
  error: string | null;
};
