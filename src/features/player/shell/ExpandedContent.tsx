/*
 * Wraps the full player's content in one animated layer and in the contexts that its children
 * read. Two inputs drive it separately: the shared value progress fades and moves the layer, while
 * the plain prop isActive switches touch, accessibility and VisibilityContext in a render. Colours
 * and insets are replaced around the children, depending on the player's palette and on whether it
 * is a card.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { unseenStyle } from '@/platform/unseen';
import type { Size } from '@/ui/layout/length';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { solid } from '@/ui/solid';
import type { ThemeColors } from '@/ui/theme';
import { ThemeColorsOverride } from '@/ui/ThemeProvider';
import { VisibilityContext } from '@/ui/VisibilityContext';
import { mix, partOf } from './morph';

/**
 * One constant object, so a card's context value keeps its identity and does not make its readers
 * render again.
 */
const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };

type ExpandedContentProps = {
  /** The player's own palette. Null for the app's palette. */
  colors: ThemeColors | null;
  isActive: boolean;
  /** A card lies within the safe area already. */
  isCard: boolean;
  progress: SharedValue<number>;
  size: Size;
  children: ReactNode;
};

/** Keeps the full player mounted at full size behind the row, so that opening only makes it visible. */
export function ExpandedContent({ colors, isActive, isCard, progress, size, children }: ExpandedContentProps) {
  const insets = useInsetsOrNone();
  // Fade and slide both start at 0.36, but the fade ends first. At 0.56 the content is half
  // opaque, at 0.68 it is still 60 points above its final place, and from 0.76 it is opaque.
  const uncovering = useAnimatedStyle(() => {
    const opacity = partOf(progress.get(), 0.36, 0.76);
    return {
      ...unseenStyle(opacity === 0),
      opacity,
      transform: [{ translateY: mix(partOf(progress.get(), 0.36, 1), -120, 0) }],
    };
  });
  return (
    <Animated.View
      aria-hidden={!isActive}
      importantForAccessibility={isActive ? 'auto' : 'no-hide-descendants'}
      style={[
        styles.content,
        { height: size.height, pointerEvents: isActive ? 'auto' : 'none', width: size.width },
        uncovering,
      ]}
    >
      <ThemeColorsOverride colors={colors}>
        <SafeAreaInsetsContext value={isCard ? NO_INSETS : insets}>
          <VisibilityContext value={isActive}>{children}</VisibilityContext>
        </SafeAreaInsetsContext>
      </ThemeColorsOverride>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ content: { ...solid, left: 0, position: 'absolute', top: 0 } });
