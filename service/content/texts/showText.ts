import type { LanguageValue } from '@/core/client/records/common';

/** What is said in a show. "{title}" stands for the episode's own title. */
export interface ShowText {
  speakers: string[];
  /** A line each; the speakers take turns. */
  lines: string;
  /** Chapter titles, spread evenly over the episode. */
  chapters: string[];
  takeaways: string[];
  language?: LanguageValue;
  /** The same lines in English. */
  english?: string;
}
