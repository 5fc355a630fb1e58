import type { ReactNode } from 'react';
import Animated, { useAnimatedScrollHandler } from 'react-native-reanimated';
import { useScreenBottomInset } from '@/ui/screenInsets';
import { ScreenColumn, type GlassPageFrame } from './GlassPage';

type GlassPageScrollProps = { frame: GlassPageFrame; children: ReactNode };

/** The content of a `GlassPage` that is not a list. */
export function GlassPageScroll({ frame, children }: GlassPageScrollProps) {
  const { header, maxWidth, scrollY, topInset } = frame;
  const bottomInset = useScreenBottomInset();
  const onScroll = useAnimatedScrollHandler((event) => scrollY.set(Math.max(0, event.contentOffset.y)), [scrollY]);
  return (
    <Animated.ScrollView
      contentContainerStyle={{ paddingBottom: bottomInset }}
      contentInsetAdjustmentBehavior="never"
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      onScroll={onScroll}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
    >
      <ScreenColumn maxWidth={maxWidth} topInset={topInset}>
        {header}
        {children}
      </ScreenColumn>
    </Animated.ScrollView>
  );
}
