/*
 * Lays a coloured layer over the app whose opacity is the shared progress itself, so it darkens in
 * step with the opening player. The overlay's open state decides separately whether the layer
 * takes touches and whether the close button is mounted.
 */
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { appLayers } from '@/ui/layers';
import { useAppTheme } from '@/ui/ThemeProvider';
import { usePlayerOverlay, usePlayerSurface } from '@/navigation/PlayerOverlayProvider';

/** Darkens the app around an open player card, and closes it. */
export function PlayerScrim({ progress }: { progress: SharedValue<number> }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { closePlayer } = usePlayerOverlay();
  const playerOpen = usePlayerSurface('playerOpen');
  // Follows progress, not playerOpen: on closing, touches pass through at once, while the colour
  // can still fade out.
  const fading = useAnimatedStyle(() => ({ opacity: progress.get() }));
  return (
    <Animated.View
      style={[styles.scrim, { backgroundColor: colors.scrim, pointerEvents: playerOpen ? 'auto' : 'none' }, fading]}
    >
      {playerOpen && (
        <AppPressable
          accessibilityLabel={t('common.close')}
          onPress={closePlayer}
          style={styles.button}
          testID="player-scrim"
        />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: { flex: 1 },
  scrim: { ...StyleSheet.absoluteFill, zIndex: appLayers.playerScrim },
});
