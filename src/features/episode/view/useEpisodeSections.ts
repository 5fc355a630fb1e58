import { useEffect, useMemo, useState } from 'react';
import { useContentPages } from '@/features/cards/detail/contentPages';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import {
  FIRST_SECTION,
  getEpisodePages,
  hasReading,
  resolveEpisodeSection,
  type EpisodeSection,
  type SectionRules,
} from './episodeSections';
import type { EpisodeHeaderState } from './useEpisodeHeader';

type EpisodeSectionsOptions = SectionRules & { header: EpisodeHeaderState; opensOnTranscript: boolean };

/**
 * Which page of the episode is in sight. What the reader chose is kept even while the tabs or the layout have no such
 * page, and shows again as soon as they do.
 */
export function useEpisodeSections({ header, opensOnTranscript, ...rules }: EpisodeSectionsOptions) {
  const { hasClips, tabLayout, textAvailable, transcriptSplit } = rules;
  const [selected, setSelected] = useState<EpisodeSection>(opensOnTranscript ? 'transcript' : FIRST_SECTION[tabLayout]);
  const current = resolveEpisodeSection({ ...rules, selected });
  const pages = useMemo(
    () => getEpisodePages({ hasClips, tabLayout, textAvailable, transcriptSplit }),
    [hasClips, tabLayout, textAvailable, transcriptSplit],
  );
  const { activatePage, binding, getOffset, scrollTo, syncInactivePages } = useContentPages(header, current);

  const { collapseDistance, needsCompactHeader } = header;
  const { leaveHeader, selectSection } = useSameFunctions({
    leaveHeader: () => {
      if (getOffset() < collapseDistance) scrollTo(collapseDistance);
    },
    selectSection: (section: EpisodeSection) => {
      if (section === current) return;
      activatePage(section);
      setSelected(section);
    },
  });
  // On a phone that is turned on its side, the open header would leave no room for the text.
  useEffect(() => {
    if (needsCompactHeader) leaveHeader();
  }, [collapseDistance, needsCompactHeader, leaveHeader]);

  /** Whether the reader sees how the text begins, with what stands above it. */
  const showsTextTop = () => hasReading(current) && getOffset() <= collapseDistance;
  return { binding, current, pages, selectSection, showsTextTop, syncInactivePages };
}

export type EpisodeSectionsState = ReturnType<typeof useEpisodeSections>;
