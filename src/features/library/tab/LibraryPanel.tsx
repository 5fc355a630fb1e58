import { memo, startTransition, useEffect, useState, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { unseenStyle } from '@/platform/unseen';
import { spacing } from '@/ui/theme';
import { VisibilityContext } from '@/ui/VisibilityContext';
import { LibraryKindList } from '../LibraryKindList';
import type { LibraryKind } from '../librarySession';

type LibraryPanelProps = { kind: LibraryKind; isShown: boolean; headerHeight: number; scrollY: SharedValue<number> };

/** Rows have room of their own above them, cards none. */
const gaps: Record<LibraryKind, number> = { clips: spacing.sm, episodes: 0, lists: spacing.xxs, podcasts: spacing.xxs };
/** As in the lists themselves, which take over without a move. */
const placeholders: Record<LibraryKind, ReactElement> = {
  clips: <LibraryListSkeleton gap={spacing.md} variant="clip" />,
  episodes: <LibraryListSkeleton />,
  lists: <LibraryListSkeleton gap={spacing.xxs} variant="list" />,
  podcasts: <LibraryListSkeleton gap={spacing.xxs} variant="media" />,
};

/** One kind of the Library tab. It stays as it is while another one is shown. */
export const LibraryPanel = memo(function LibraryPanel({ kind, isShown, headerHeight, scrollY }: LibraryPanelProps) {
  const topGap = gaps[kind];
  const isReady = useAfterFirstFrames();
  return (
    <View
      aria-hidden={!isShown}
      style={[styles.panel, isShown ? styles.shown : styles.hidden, unseenStyle(!isShown)]}
      testID={`library-panel-${kind}`}
    >
      <VisibilityContext value={isShown}>
        {isReady ? (
          <LibraryKindList frame={{ isShown, scrollY, topGap, topInset: headerHeight }} kind={kind} />
        ) : (
          <View style={{ paddingHorizontal: spacing.md, paddingTop: headerHeight + topGap }}>{placeholders[kind]}</View>
        )}
      </VisibilityContext>
    </View>
  );
});

/** A list takes a while to draw: the chosen tab is marked and the header stands before it begins. */
function useAfterFirstFrames(): boolean {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => startTransition(() => setReady(true)));
    });
    return () => cancelAnimationFrame(frame);
  }, []);
  return isReady;
}

const styles = StyleSheet.create({
  panel: { ...StyleSheet.absoluteFill },
  shown: { zIndex: 1 },
  hidden: { opacity: 0, pointerEvents: 'none', zIndex: 0 },
});
