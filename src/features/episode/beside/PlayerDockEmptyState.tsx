import { StyleSheet, View } from 'react-native';
import TvIcon from 'lucide-react-native/icons/tv-minimal-play';
import { useTranslation } from '@/locales/useTranslation';
import { usePlayerDock, type PlayerDockRect } from '@/navigation/PlayerDockProvider';
import { AppText } from '@/ui/AppText';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Fills the player's place beside the pages while the player has no episode. */
export function PlayerDockEmptyState({ frame: { height, width, x, y } }: { frame: PlayerDockRect }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { episodeLoaded } = usePlayerDock();
  if (episodeLoaded) return null;
  return (
    <View style={[styles.frame, { height, left: x, top: y, width }]} testID="player-dock-empty">
      <TvIcon color={colors.muted} size={32} />
      <AppText style={styles.text} variant="label">
        {t('player.dockEmptyTitle')}
      </AppText>
      <AppText color="muted" style={styles.text} variant="caption">
        {t('player.dockEmptyBody')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    gap: spacing.xs,
    justifyContent: 'center',
    overflow: 'hidden',
    padding: spacing.lg,
    position: 'absolute',
  },
  text: { maxWidth: 320, textAlign: 'center' },
});
