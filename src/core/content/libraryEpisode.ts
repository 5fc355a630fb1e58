import type { SavedPlayback, WorkStatus } from '../client/records/common';
import type {
  EpisodeDetail,
  EpisodeRecord,
  FeedEpisodeRow,
  HistoryRow,
  LibraryRow,
  UploadRow,
} from '../client/records/episodes';
import type { ListEpisodeEntry } from '../client/records/lists';
import type { PodcastEpisodeItem } from '../client/records/podcasts';

/** An episode with the listener's marks: what every list shows and acts on, whatever reply its row came from. */
export type LibraryEpisode = {
  episode: EpisodeRecord;
  completed: boolean;
  read: boolean;
  starred: boolean;
  playback: SavedPlayback | null;
  processingStatus: WorkStatus | null;
  /** Percent. */
  processingProgress: number | null;
};

type Marks = Partial<Omit<LibraryEpisode, 'episode'>>;

export const toLibraryEpisode = (episode: EpisodeRecord, marks: Marks = {}): LibraryEpisode => ({
  episode,
  completed: false,
  read: false,
  starred: false,
  playback: null,
  processingStatus: null,
  processingProgress: null,
  ...marks,
});

const fromQueue = (queue: LibraryRow['Queue'] | undefined): Marks => ({
  processingStatus: queue?.Status ?? null,
  processingProgress: queue?.Progress ?? null,
});

/** A row of the inbox or of the followed podcasts. */
export function fromFeedRow(row: FeedEpisodeRow): LibraryEpisode {
  const mine = row.user_episodes?.[0];
  return toLibraryEpisode(row, {
    completed: mine?.IsCompleted ?? false,
    read: mine?.IsSeen ?? false,
    starred: mine?.IsFavorite ?? false,
    playback: row.Playback,
  });
}

/** Null for an episode that the service no longer has. */
export const fromLibraryRow = (row: LibraryRow): LibraryEpisode | null =>
  row.Episode &&
  toLibraryEpisode(row.Episode, {
    completed: row.IsCompleted,
    read: row.IsSeen,
    starred: row.IsFavorite,
    playback: row.Playback,
    ...fromQueue(row.Queue),
  });

export const fromHistoryRow = (row: HistoryRow): LibraryEpisode | null =>
  row && toLibraryEpisode(row, { completed: row.UserEpisode?.IsCompleted ?? false, playback: row.Playback });

/** An upload is the listener's own, whatever its record says. */
export const fromUploadRow = (row: UploadRow): LibraryEpisode =>
  toLibraryEpisode({ ...row, Indexed: -1, Source: 'Upload' }, { playback: row.Playback, ...fromQueue(row.Queue) });

/** A list keeps the names that it was given. An episode that has left the service is no more than these: it has no number. */
export const fromListEntry = (entry: ListEpisodeEntry): LibraryEpisode => {
  const { Playback: playback = null, Queue } = entry;
  const names = { PodName: entry.PodcastName, Title: entry.EpisodeTitle };
  const episode = { ...(entry.Episode ?? { ...GONE_EPISODE, Id: entry.EpisodeId }), ...names };
  return toLibraryEpisode(episode, { completed: playback?.completed ?? false, playback, ...fromQueue(Queue) });
};

const GONE_EPISODE: Omit<EpisodeRecord, 'Id'> = {
  Seq: 0,
  Title: null,
  Description: null,
  PublishTime: '',
  Duration: null,
  Link: null,
  LinkType: null,
  EpImg: null,
  Img: '',
  PodName: '',
  PodSeq: null,
  Transcribed: false,
  Indexed: 0,
};

export function fromPodcastRow(row: PodcastEpisodeItem): LibraryEpisode {
  const mine = row.userSpec;
  const episode: EpisodeRecord = {
    Id: row.id,
    Seq: row.seq,
    Title: row.title,
    Description: row.description,
    PublishTime: row.date,
    Duration: row.duration,
    Link: row.src,
    LinkType: row.linkType,
    EpImg: row.epCover,
    Img: row.cover ?? '',
    PodName: row.podcastTitle,
    PodSeq: null,
    Transcribed: row.transcribed,
    Indexed: row.isPrivate ? -1 : 0,
    IsVBR: row.isVBR,
    SampleDuration: row.sampleDuration,
    Language: (row.language as EpisodeRecord['Language']) ?? undefined,
  };
  return toLibraryEpisode(episode, {
    completed: mine?.completed === true,
    read: mine?.seen === true,
    starred: mine?.starred === true,
    playback: mine?.playback ?? null,
    processingStatus: mine?.status ?? null,
    processingProgress: mine?.progress ?? null,
  });
}

/** `detail` as the page of one episode has it; that page follows the processing by itself. */
export const fromDetail = ({ completed, episode, isSeen, playback, starred }: EpisodeDetail): LibraryEpisode =>
  toLibraryEpisode(episode, { completed: completed ?? false, playback, read: isSeen === true, starred });

export const isUploadedEpisode = (episode: EpisodeRecord | null): boolean => episode?.Source === 'Upload';
export const isPrivateEpisode = (episode: EpisodeRecord): boolean => episode.Indexed === -1;
