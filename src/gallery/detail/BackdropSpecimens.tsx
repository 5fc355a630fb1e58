/*
 * Draws the collapsing header's backdrop for seven looks at three points of its collapse, 21 small
 * frames in all. The progress is fixed in each frame, so no scrolling is needed to compare them.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurTargetView } from 'expo-blur';
import { useSharedValue } from 'react-native-reanimated';
import { CollapsibleHeaderBackdrop } from '@/features/cards/detail/CollapsibleHeaderBackdrop';
import type { ListType } from '@/features/cards/tint/listHeaderTint';
import { AppText } from '@/ui/AppText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Specimen } from '../Specimen';

type Look = { tone: 'episode' | 'podcast' | 'list'; artworkColor?: string; listKind?: ListType };

/**
 * The names also serve as React keys and must stay unique. An entry without `artworkColor` shows
 * the look before a cover colour is known.
 */
const looks: [name: string, look: Look][] = [
  ['Episode, no cover colour yet', { tone: 'episode' }],
  ['Episode', { tone: 'episode', artworkColor: '#2F6F8F' }],
  ['Podcast, no cover colour yet', { tone: 'podcast' }],
  ['Podcast', { tone: 'podcast', artworkColor: '#C2410C' }],
  ['List of episodes', { tone: 'list' }],
  ['List of podcasts', { tone: 'list', listKind: 'Podcasts' }],
  ['List of clips', { tone: 'list', listKind: 'Clips' }],
];

/** Each header's colours when it is expanded, on its way, and compact. */
export function BackdropSpecimens() {
  return looks.map(([name, look]) => (
    <Specimen key={name} title={name}>
      {[0, 0.6, 1].map((progress) => (
        <Backdrop key={progress} progress={progress} {...look} />
      ))}
    </Specimen>
  ));
}

/**
 * A component of its own because every frame needs its own ref and shared value, and hooks may not
 * be called inside the `map` above. Progress is a fraction here, so `progressEnd` is 1 and only
 * the last frame counts as compact.
 */
function Backdrop({ progress, ...look }: Look & { progress: number }) {
  const { colors } = useAppTheme();
  // Ties the backdrop to the text it blurs, which is its sibling in the frame.
  const blurTarget = useRef<View>(null);
  return (
    <View style={[styles.frame, { borderColor: colors.border }]}>
      <BlurTargetView ref={blurTarget} style={styles.content}>
        <AppText>The tide comes in twice a day, and each time a little later.</AppText>
      </BlurTargetView>
      <CollapsibleHeaderBackdrop
        {...look}
        blurTarget={blurTarget}
        compact={progress === 1}
        expandedHeight={190}
        progress={useSharedValue(progress)}
        progressEnd={1}
      />
    </View>
  );
}

/**
 * The frame's height equals the `expandedHeight` given to the backdrop; change both together.
 * `overflow` clips the backdrop to the rounded corners.
 */
const styles = StyleSheet.create({
  content: { padding: spacing.sm },
  frame: { borderRadius: radii.md, borderWidth: 1, height: 190, overflow: 'hidden', width: 104 },
});
