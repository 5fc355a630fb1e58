import { createContext, useContext, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/ui/theme';
import { RestrictedContentFooter } from './RestrictedContentFooter';

/**
 * What the screen puts into the pages. It changes more often than their texts, and reaches its places without
 * rendering those anew.
 */
export type PageSlots = {
  /** At the top of every page. */
  notice?: ReactNode;
  /** At the end of every page but the shownotes, instead of what the listener may not read. */
  restrictedNotice?: ReactNode;
  /** The listener's clips; without it there is no such page. */
  clipsContent?: ReactNode;
};

export const EpisodePageSlots = createContext<PageSlots>({});

/** Begins a page: room for the open header, then what there is to tell. */
export function PageNotice({ pageSpacer }: { pageSpacer: number }) {
  return (
    <View style={styles.start}>
      <View style={{ height: pageSpacer }} />
      {useContext(EpisodePageSlots).notice}
    </View>
  );
}

/** Ends a page that the listener may only read in part. */
export function RestrictedEnd({ fade, parentGap }: { fade: boolean; parentGap: number }) {
  const { restrictedNotice } = useContext(EpisodePageSlots);
  if (restrictedNotice == null) return null;
  return (
    <RestrictedContentFooter fade={fade} parentGap={parentGap}>
      {restrictedNotice}
    </RestrictedContentFooter>
  );
}

export const ClipsSlot = () => useContext(EpisodePageSlots).clipsContent;

// The gap of a page. The transcript's list has a smaller one, and its notices would stand higher than those beside it.
const styles = StyleSheet.create({ start: { gap: spacing.lg } });
