import { useRef, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { BlurTargetView } from 'expo-blur';
import type { Clip } from '@/core/client/records/clips';
import { useTurn } from '@/ui/rendering/useTurn';
import { useContentOverlayBottom } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ClipTextSkeleton } from './ClipDetailContent';
import { ClipHeader } from './ClipHeader';
import type { ClipHeaderActions } from './clipHeaderActions';
import { useClipHeader } from './useClipHeader';

type ClipDetailLayoutProps = ClipHeaderActions & {
  clip: Clip;
  /** The latest status. Without it, the clip's own status is used. */
  status?: Clip['status'];
  testID?: string;
  children: ReactNode;
};

/** The page of a clip: its source, title and actions, which shrink into the top bar, above what it says. */
export function ClipDetailLayout({ clip, status = clip.status, testID, children, ...actions }: ClipDetailLayoutProps) {
  const { colors } = useAppTheme();
  const window = useWindowDimensions();
  const overlayBottom = useContentOverlayBottom();
  const blurTarget = useRef<View>(null);
  const header = useClipHeader(clip);
  // The header is drawn first. Together with a long text, the page would open late.
  const isBodyDue = useTurn();
  const { columnInset, sideInsets } = header;
  return (
    <View style={[styles.page, { backgroundColor: colors.background }]} testID={testID}>
      <BlurTargetView ref={blurTarget} style={styles.page}>
        <Animated.ScrollView
          contentContainerStyle={{
            // A short page too can be scrolled until the header has collapsed.
            minHeight: window.height + header.collapseDistance,
            paddingBottom: spacing.xxl + header.bottomInset + overlayBottom,
            paddingLeft: columnInset + sideInsets.left,
            paddingRight: columnInset + sideInsets.right,
            paddingTop: header.expandedHeaderHeight,
          }}
          onScroll={header.onScroll}
          scrollEventThrottle={16}
          showsVerticalScrollIndicator={false}
          snapToEnd={false}
          snapToOffsets={header.snapOffsets}
          style={styles.page}
        >
          {isBodyDue || status !== 'done' ? children : <ClipTextSkeleton />}
        </Animated.ScrollView>
      </BlurTargetView>
      <ClipHeader {...actions} blurTarget={blurTarget} clip={clip} header={header} status={status} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
