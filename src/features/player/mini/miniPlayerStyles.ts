import { StyleSheet } from 'react-native';
import { MINI_PLAYER_HEIGHT } from '@/ui/layout/shellBars';
import { solid } from '@/ui/solid';
import { radii, spacing } from '@/ui/theme';

export const MINI_ARTWORK_SIZE = 44;
export const MINI_FONT_SCALE = 1.25;

/** What the rows of a loaded episode and of an empty queue share. */
export const miniPlayerStyles = StyleSheet.create({
  row: {
    ...solid,
    alignItems: 'center',
    bottom: 0,
    flexDirection: 'row',
    gap: spacing.xs,
    height: MINI_PLAYER_HEIGHT,
    left: 0,
    padding: 6,
    position: 'absolute',
  },
  tile: {
    alignItems: 'center',
    borderRadius: radii.sm,
    height: MINI_ARTWORK_SIZE,
    justifyContent: 'center',
    width: MINI_ARTWORK_SIZE,
  },
  texts: { flex: 1, minWidth: 0 },
  pressed: { opacity: 0.58 },
  disabled: { opacity: 0.42 },
});
