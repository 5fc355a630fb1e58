/*
 * Draws the placeholder of the home feed: a heading bar and a rail for each section.
 */
import { HomeRailSkeleton } from './HomeRailSkeleton';
import { Block, Column, PlaceholderGroup } from './placeholderParts';

/**
 * Each entry is both the React key and the rail's variant, so none may appear twice.
 */
const sections = ['episode', 'podcast', 'collection'] as const;

export function HomeFeedSkeleton() {
  return (
    <PlaceholderGroup style={{ gap: 32 }}>
      {sections.map((section) => (
        <Column gap={12} key={section}>
          <Block height={18} width="36%" />
          <HomeRailSkeleton rows={section === 'episode' ? 2 : 1} variant={section} />
        </Column>
      ))}
    </PlaceholderGroup>
  );
}
