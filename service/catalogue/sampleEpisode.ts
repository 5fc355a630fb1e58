import type { EpisodeRecord } from '@/core/client/records/episodes';

/** The hour at which an episode's own artwork shows the podcast's picture. */
export type CoverVariant = 'day' | 'dawn' | 'noon' | 'dusk' | 'night';

/** What the sample library says about an episode; the rest of its record follows from its podcast. */
export interface SampleEpisode {
  seq: number;
  title: string | null;
  /** Plain text; lines that begin with "- " become a list. */
  notes: string | null;
  /** Its own artwork: the podcast's at another hour. */
  cover?: CoverVariant;
  record?: Partial<EpisodeRecord>;
}
