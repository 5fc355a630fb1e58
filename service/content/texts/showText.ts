import type { LanguageValue } from '@/core/client/records/common';

/** The text that all episodes of a show share. "{title}" stands for the title of the episode. */
export interface ShowText {
  speakers: string[];
  /** The speakers take turns, one line each. */
  lines: string;
  /** Chapter titles, spread evenly over the episode. */
  chapters: string[];
  takeaways: string[];
  language?: LanguageValue;
  /** The same lines in English. */
  english?: string;
}
