import type { EpisodeTabLayout } from '@/ui/reading/readingPreferences';

/** A page of an episode, and its tab. */
export type EpisodeSection =
  'overview' | 'chapters' | 'summary' | 'keywords' | 'highlights' | 'mindmap' | 'transcript' | 'clips' | 'shownotes';

const PAGES: Record<EpisodeTabLayout, readonly EpisodeSection[]> = {
  default: ['overview', 'chapters', 'transcript', 'mindmap', 'clips', 'shownotes'],
  classic: ['summary', 'mindmap', 'transcript', 'clips', 'keywords', 'highlights', 'shownotes'],
};

/** The page shows what the service has made of the episode's words. */
export const hasReading = (section: EpisodeSection): boolean => section !== 'shownotes' && section !== 'clips';

export const FIRST_SECTION: Record<EpisodeTabLayout, EpisodeSection> = { default: 'overview', classic: 'summary' };

/** Where the other tabs show what these show. */
const COUNTERPARTS: Record<EpisodeTabLayout, Partial<Record<EpisodeSection, EpisodeSection>>> = {
  default: { summary: 'overview', keywords: 'overview', highlights: 'chapters' },
  classic: { overview: 'summary', chapters: 'summary' },
};

export type SectionRules = {
  hasClips: boolean;
  tabLayout: EpisodeTabLayout;
  textAvailable: boolean;
  /** The transcript stands beside the pages. */
  transcriptSplit: boolean;
};

export function getEpisodePages({ hasClips, tabLayout, textAvailable, transcriptSplit }: SectionRules) {
  if (!textAvailable) return ['shownotes'] satisfies EpisodeSection[];
  return PAGES[tabLayout].filter(
    (section) => (section !== 'transcript' || !transcriptSplit) && (section !== 'clips' || hasClips),
  );
}

/** The page that stands for the chosen one while that one can't be shown. */
export function resolveEpisodeSection({
  selected,
  ...rules
}: SectionRules & { selected: EpisodeSection }): EpisodeSection {
  const section = COUNTERPARTS[rules.tabLayout][selected] ?? selected;
  const pages: readonly EpisodeSection[] = getEpisodePages(rules);
  if (pages.includes(section)) return section;
  return rules.textAvailable ? FIRST_SECTION[rules.tabLayout] : 'shownotes';
}
