import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector, type GestureType } from 'react-native-gesture-handler';
import Animated, { type SharedValue } from 'react-native-reanimated';
import type { PlayerCardLayout } from '@/ui/layout/playerCardLayout';
import { PLAYER_STACK_HORIZONTAL_PADDING } from '@/ui/layout/playerStackLayout';
import { useAppMotion } from '@/ui/MotionProvider';
import { readFirst } from '@/ui/readFirst';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { FULLSCREEN_HEADER_HEIGHT, PLAYER_CARD_CONTENT_TOP } from '../shell/expandedPlayer';
import { useScrollOverflowDismiss } from './useScrollOverflowDismiss';

/** A share of the window's height. A player released further down closes. */
const DISMISS_SHARE = 0.18;

type PlayerFrameProps = {
  active: boolean;
  dismissible: boolean;
  layout: PlayerCardLayout;
  presentation: 'fullscreen' | 'card';
  header: ReactNode;
  onContentHeightChange: (height: number) => void;
  onDismiss: () => void;
  scrollOffset: SharedValue<number>;
  /** While a finger is on the seek bar, nothing else moves. */
  seekGesture: GestureType;
  transitionProgress: SharedValue<number>;
  children: ReactNode;
};

/** A header over content that scrolls. A drag on either pulls the whole player down. */
export function PlayerFrame(props: PlayerFrameProps) {
  const { layout, onContentHeightChange, presentation } = props;
  const window = useWindowDimensions();
  const { reduceMotion } = useAppMotion();
  const insets = useInsetsOrNone();
  const isCard = presentation === 'card';
  const { contentGesture, handleGesture, scroller, scrollHandler } = useScrollOverflowDismiss({
    blockedByGesture: props.seekGesture,
    dismissDistance: window.height * DISMISS_SHARE,
    enabled: props.dismissible,
    isOpen: props.active,
    onDismiss: props.onDismiss,
    progress: props.transitionProgress,
    reduceMotion,
    scrollOffset: props.scrollOffset,
    travelDistance: window.height,
  });

  const side = layout === 'stack' ? PLAYER_STACK_HORIZONTAL_PADDING : spacing.md;
  const padding = {
    paddingBottom: insets.bottom + (isCard ? side : spacing.md),
    paddingLeft: insets.left + side,
    paddingRight: insets.right + side,
    paddingTop: insets.top + (isCard ? PLAYER_CARD_CONTENT_TOP : spacing.md + FULLSCREEN_HEADER_HEIGHT),
  };
  return (
    <View style={styles.fill} testID="player-screen">
      <GestureDetector gesture={contentGesture}>
        <Animated.ScrollView
          alwaysBounceVertical={false}
          contentContainerStyle={[!isCard && styles.centered, padding]}
          // Always listened to: a player that fills the window may become a card when the phone is turned.
          onContentSizeChange={(_width, height) => {
            if (isCard) onContentHeightChange(height);
          }}
          onScroll={scrollHandler}
          overScrollMode="never"
          ref={scroller}
          scrollEventThrottle={16}
          showsVerticalScrollIndicator={false}
          style={styles.fill}
          testID="player-scroll"
        >
          {props.children}
        </Animated.ScrollView>
      </GestureDetector>
      <GestureDetector gesture={handleGesture}>
        <View
          collapsable={false}
          style={[styles.header, { left: insets.left, right: insets.right, top: insets.top }]}
          testID="player-header"
        >
          {props.header}
        </View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({
  centered: { flexGrow: 1, justifyContent: 'center' },
  fill: { flex: 1 },
  /** The content scrolls beneath it. */
  header: {
    ...readFirst,
    alignItems: 'center',
    flexDirection: 'row',
    height: PLAYER_CARD_CONTENT_TOP,
    justifyContent: 'space-between',
    paddingHorizontal: spacing.xs,
    position: 'absolute',
  },
});
