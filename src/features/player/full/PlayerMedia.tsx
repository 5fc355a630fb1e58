import { StyleSheet, View } from 'react-native';
import type { PlaybackItem } from '@/playback/playbackItem';
import type { PlayerCardLayout } from '@/ui/layout/playerCardLayout';
import { radii } from '@/ui/theme';
import { PlayerVideo } from '../controls/PlayerVideo';
import type { PlayerSizes } from './playerSizes';
import type { MediaSlotMeasure } from './useMediaSlotMeasure';

type PlayerMediaProps = {
  item: PlaybackItem;
  layout: PlayerCardLayout;
  sizes: Pick<PlayerSizes, 'artwork' | 'isLow' | 'video'>;
  slot: MediaSlotMeasure['slot'];
};

/** Reserves the place for the cover or YouTube video, which the shell draws there. Other videos are drawn here. */
export function PlayerMedia({ item, layout, sizes, slot }: PlayerMediaProps) {
  if (item.mediaType === 'video') return <PlayerVideo itemId={item.id} />;
  if (item.mediaType === 'youtube') {
    const size = layout === 'stack' ? [styles.stackVideo, { height: sizes.video }] : styles.video;
    return <View {...slot} collapsable={false} style={size} testID="player-youtube-slot" />;
  }
  const side = sizes.artwork;
  const size =
    layout === 'split'
      ? [styles.splitArtwork, { maxHeight: side, maxWidth: side }, sizes.isLow && styles.close]
      : [styles.stackArtwork, { height: side }];
  return <View {...slot} collapsable={false} style={[styles.artwork, size]} testID="player-artwork" />;
}

const styles = StyleSheet.create({
  artwork: { alignSelf: 'center', borderRadius: radii.lg },
  close: { marginBottom: 0 },
  /** Shrinks if the texts below it need the space. */
  stackArtwork: { aspectRatio: 1, flexShrink: 1, minHeight: 88 },
  stackVideo: { alignSelf: 'center', aspectRatio: 16 / 9, flexShrink: 1, minHeight: 88 },
  splitArtwork: {
    aspectRatio: 1,
    marginBottom: 8,
    width: '100%',
  },
  video: { aspectRatio: 16 / 9, width: '100%' },
});
