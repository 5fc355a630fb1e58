import type { EpisodeRecord } from '@/core/client/records/episodes';

/** The time of day in the picture, for episodes with their own artwork. */
export type CoverVariant = 'day' | 'dawn' | 'noon' | 'dusk' | 'night';

/** The sample data of an episode. The other fields of its record follow from its podcast. */
export interface SampleEpisode {
  seq: number;
  title: string | null;
  /** Plain text. Lines that begin with "- " become a list. */
  notes: string | null;
  /** The episode's own artwork: the podcast's picture at another time of day. */
  cover?: CoverVariant;
  record?: Partial<EpisodeRecord>;
}
