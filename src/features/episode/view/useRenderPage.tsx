import { useCallback, type ReactNode } from 'react';
import { EpisodePage } from '../pages/EpisodePage';
import type { EpisodeSection } from './episodeSections';
import type { usePageContent } from './usePageContent';

type PageSurroundings = { isRestricted: boolean; toolsHost: string; topBanner: ReactNode };

/** Builds the pages for the pager. The function stays the same until something that the pages show has changed. */
export function useRenderPage(
  { actions, description, frame, mindmap, reading, transcript }: ReturnType<typeof usePageContent>,
  { isRestricted, toolsHost, topBanner }: PageSurroundings,
) {
  return useCallback(
    (section: EpisodeSection, isSelected: boolean) => (
      <EpisodePage
        actions={actions}
        description={description}
        frame={frame}
        isRestricted={isRestricted}
        isSelected={isSelected}
        mindmap={section === 'mindmap' ? mindmap : undefined}
        reading={reading}
        section={section}
        toolsHost={isSelected ? toolsHost : null}
        topBanner={topBanner}
        transcript={section === 'transcript' ? transcript : undefined}
      />
    ),
    [actions, description, frame, isRestricted, mindmap, reading, toolsHost, topBanner, transcript],
  );
}
