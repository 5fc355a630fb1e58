/*
 * Holds the podcasts and episodes in memory and fills itself with samples when it is constructed.
 * Publish times are counted back from `startedAt`, so the samples have the same age at every
 * start. Podcasts are found by Id, and episodes by Id or by number. Everything enters through
 * `addPodcast` and `addEpisode`, which the constructor uses as well.
 */
import type { LanguageValue } from '@/core/client/records/common';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import type { PodcastRecord } from '@/core/client/records/podcasts';
import { createEpisodeRecord, getCoverAddress, type MediaBase } from './episodeRecord';
import { uploads } from './episodes/otherShows';
import { samplePodcasts, type SamplePodcast } from './podcasts';
import type { ProcessingRun } from './processingRun';
import type { TranslationRun } from './translationRun';

export interface Podcast {
  record: PodcastRecord;
  /** The only listener who sees a private podcast. */
  ownerId: string | null;
}

export interface Episode {
  record: EpisodeRecord;
  /**
   * Null for an upload, which belongs to a listener and to no podcast.
   */
  podcast: Podcast | null;
  ownerId: string | null;
  /** Increases with each new text, so that devices load it again. */
  textVersion: number;
  run: ProcessingRun | null;
  translations: Partial<Record<LanguageValue, TranslationRun>>;
}

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** Every podcast and episode that the service knows. */
export class Catalogue {
  readonly podcasts = new Map<string, Podcast>();
  readonly episodes = new Map<string, Episode>();
  /**
   * A second index of the same objects as `episodes`, so both maps have to change together.
   */
  private readonly bySeq = new Map<number, Episode>();

  constructor(
    private readonly base: MediaBase,
    startedAt: number,
    ownerId: string,
  ) {
    for (const sample of samplePodcasts) this.addSample(sample, startedAt, ownerId);
    // Only lends `createEpisodeRecord` the podcast fields that it reads, hence the cast below. It
    // is never added to `podcasts`, and the upload's `PodSeq` is set back to null.
    const shelf = { Seq: 70, Name: 'Mira Holm', LargeImg: getCoverAddress(base, 70), Source: null, Url: null };
    uploads.forEach((upload, index) => {
      // The uploads are 1, 5, 9 … days old, in the order of their list.
      const published = startedAt - (index * 4 + 1) * DAY;
      const record = createEpisodeRecord(upload, shelf as PodcastRecord, published, base);
      this.addEpisode({
        record: {
          ...record,
          PodSeq: null,
          Indexed: -1,
          Source: 'Upload',
          Link: `users/mira/${upload.seq}.m4a`,
          LinkType: 'm4a',
        },
        podcast: null,
        ownerId,
      });
    });
  }

  /**
   * Places the newest episode 9 to 168 hours back, apart from number 11. For podcast 12, 12 × 31 =
   * 372 leaves 52 after division by 160, and 9 more make 61 hours.
   */
  private addSample(sample: SamplePodcast, startedAt: number, ownerId: string) {
    const isPrivate = sample.seq === 16;
    // Harbour Notes came out three hours ago; the others are spread over the days before.
    const newest = startedAt - (sample.seq === 11 ? 3 * HOUR : ((sample.seq * 31) % 160) * HOUR + 9 * HOUR);
    const podcast = this.addPodcast(
      {
        Id: `pod-${sample.seq}`,
        Seq: sample.seq,
        Name: sample.name,
        Description: sample.about === null ? null : `<p>${sample.about}</p>`,
        LargeImg: getCoverAddress(this.base, sample.seq),
        Source: null,
        Owner: sample.owner,
        Genre: sample.genre,
        Url: null,
        LastPublishTime: sample.episodes.length > 0 ? new Date(newest).toISOString() : null,
        ...sample.record,
      },
      isPrivate ? ownerId : null,
    );
    sample.episodes.forEach((episode, index) => {
      // Counts back from the newest, so a sample lists its episodes newest first. With a rhythm of
      // 3, the third episode is 6 days older than the first.
      const published = newest - index * sample.rhythm * DAY;
      const record = createEpisodeRecord(episode, podcast.record, published, this.base);
      this.addEpisode({
        record: isPrivate ? { ...record, Indexed: -1 } : record,
        podcast,
        ownerId: podcast.ownerId,
      });
    });
  }

  addPodcast(record: PodcastRecord, ownerId: string | null): Podcast {
    const podcast = { record, ownerId };
    this.podcasts.set(record.Id, podcast);
    return podcast;
  }

  /**
   * Starts with text version 1, no run and no translations. An Id or a number that is already
   * taken now leads to the new episode.
   */
  addEpisode(known: Pick<Episode, 'record' | 'podcast' | 'ownerId'>): Episode {
    const episode: Episode = { ...known, textVersion: 1, run: null, translations: {} };
    this.episodes.set(episode.record.Id, episode);
    this.bySeq.set(episode.record.Seq, episode);
    return episode;
  }

  /**
   * Uses the Id and number in the record, which therefore must not change while the episode is in
   * the maps.
   */
  removeEpisode({ record }: Episode) {
    this.episodes.delete(record.Id);
    this.bySeq.delete(record.Seq);
  }

  findBySeq(seq: number): Episode | undefined {
    return this.bySeq.get(seq);
  }

  /** Newest first. */
  getEpisodesOf(podcastId: string): Episode[] {
    // Sorts a fresh array, so the map keeps its order. Uploads have no podcast and never match.
    return [...this.episodes.values()].filter(({ podcast }) => podcast?.record.Id === podcastId).sort(byPublishTime);
  }
}

/** A date without a time, such as "5 Mar 2024", is one of UTC. */
export const getPublishTime = ({ record: { PublishTime } }: Pick<Episode, 'record'>) =>
  Date.parse(PublishTime.includes('T') ? PublishTime : `${PublishTime} UTC`) || 0;
/**
 * Newest first. If the times are equal, the higher number comes first. The cursor of the inbox needs exactly this
 * order.
 */
export const byPublishTime = (a: Episode, b: Episode) =>
  getPublishTime(b) - getPublishTime(a) || b.record.Seq - a.record.Seq;
