import type { LanguageValue } from '@/core/client/records/common';
import type { EpisodeContent, EpisodeRecord } from '@/core/client/records/episodes';

/** One downloaded episode of one account. Paths are relative to the app's document directory, times in ms. */
export type OfflineEpisode = {
  userId: string;
  /** As the service gave it when the last download began. */
  episode: EpisodeRecord;
  audio: StoredAudio | null;
  textPath: string | null;
  /** From language code to path. */
  translations: Partial<Record<LanguageValue, string>>;
  podcastCoverPath: string | null;
  episodeCoverPath: string | null;
  state: 'downloading' | 'paused' | 'ready' | 'failed';
  /** What the listener was told of the last failure. */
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

/** What a download is busy with. Bytes are 0 while nobody has told them. */
export type DownloadProgress = {
  asset: 'cover' | 'text' | 'translation' | 'audio' | 'saving';
  bytesWritten: number;
  totalBytes: number;
  language?: LanguageValue;
  /** The place among the items of this download, from 1. */
  itemIndex?: number;
  itemCount?: number;
};

/** A download of this run of the app. One that ended well has none. */
export type OfflineDownloadState = {
  state: 'downloading' | 'paused' | 'failed';
  progress: DownloadProgress | null;
  error: string | null;
};
