import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, LinearTransition } from 'react-native-reanimated';
import type { PlayerCardLayout } from '@/ui/layout/playerCardLayout';
import { PLAYER_SPLIT_ARTWORK_MAX_SIZE } from '@/ui/layout/playerStackLayout';
import { useAppMotion } from '@/ui/MotionProvider';
import { spacing } from '@/ui/theme';
import { CONTENT_GLIDE } from '../shell/media/useMediaSlot';
import type { PlayerSizes } from './playerSizes';

type Regions = Record<
  'media' | 'title' | 'caption' | 'seek' | 'speed' | 'back' | 'toggle' | 'forward' | 'queue' | 'actions',
  ReactNode
>;

type PlayerArrangementProps = {
  layout: PlayerCardLayout;
  /** Of a stack. */
  maxHeight: number;
  regions: Regions;
  sizes: Pick<PlayerSizes, 'gap' | 'isLow'>;
};

/** Arranges the player's parts in one column, beside the cover, or below a wide picture. */
export function PlayerArrangement({ layout, maxHeight, regions, sizes: { gap, isLow } }: PlayerArrangementProps) {
  const { actions, back, caption, forward, media, queue, seek, speed, title, toggle } = regions;
  const transport = (
    <View style={styles.transport}>
      {speed}
      {back}
      {toggle}
      {forward}
      {queue}
    </View>
  );
  switch (layout) {
    case 'stack':
      return (
        <View style={{ gap, maxHeight }}>
          {media}
          <Gliding>{title}</Gliding>
          {caption}
          <Gliding>{seek}</Gliding>
          <Gliding>{transport}</Gliding>
          <Gliding>{actions}</Gliding>
        </View>
      );
    case 'split':
      return (
        <View style={styles.split}>
          <View style={[styles.picture, isLow && styles.close]}>
            {media}
            <View style={styles.underCover}>{title}</View>
          </View>
          <View style={[styles.controls, isLow && styles.closest]}>
            {caption}
            {seek}
            {transport}
            {actions}
          </View>
        </View>
      );
    case 'theater':
      return (
        <View style={styles.theater}>
          {media}
          {caption}
          <View style={styles.information}>
            <View style={styles.wide}>{title}</View>
            {actions}
          </View>
          <View style={styles.bar}>
            {back}
            {toggle}
            {forward}
            <View style={[styles.wide, styles.barSeek]}>{seek}</View>
            {speed}
            {queue}
          </View>
        </View>
      );
  }
}

/** Moves together with the cover if only one of two successive episodes has a caption. */
function Gliding({ children }: { children: ReactNode }) {
  const { reduceMotion } = useAppMotion();
  return <Animated.View layout={reduceMotion ? undefined : GLIDE}>{children}</Animated.View>;
}

/** Ease-out cubic as a bezier curve: a browser knows no other form here. */
const GLIDE = LinearTransition.duration(CONTENT_GLIDE.duration).easing(Easing.bezier(0.33, 1, 0.68, 1));

const styles = StyleSheet.create({
  bar: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs },
  barSeek: { marginHorizontal: 8 },
  close: { gap: spacing.xs },
  closest: { gap: spacing.xxs },
  controls: { flex: 7, gap: spacing.lg, justifyContent: 'center' },
  information: { alignItems: 'center', flexDirection: 'row', gap: spacing.md },
  picture: { alignItems: 'center', flex: 5, gap: spacing.md, justifyContent: 'center' },
  split: { flexDirection: 'row', gap: spacing.xl },
  theater: { gap: spacing.md },
  transport: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  /** As wide as the cover, so that both begin at the same edge. */
  underCover: { maxWidth: PLAYER_SPLIT_ARTWORK_MAX_SIZE, width: '100%' },
  wide: { flex: 1, minWidth: 0 },
});
