import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import CloudDownloadIcon from 'lucide-react-native/icons/cloud-download';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { usePlayerDock } from '@/navigation/PlayerDockProvider';
import { usePlayerSurface } from '@/navigation/PlayerOverlayProvider';
import type { PlaybackItem } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { MarqueeTitle } from '../mini/MarqueeTitle';

type PlayerTitleProps = {
  isCentered: boolean;
  item: PlaybackItem;
  /** Null when the episode has no page to go to. */
  onPress: (() => void) | null;
};

export function PlayerTitle({ isCentered, item, onPress }: PlayerTitleProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const playerOpen = usePlayerSurface('playerOpen');
  const { docked } = usePlayerDock();
  const title = item.title || t('common.untitledEpisode');
  const alignment = isCentered && styles.centered;
  return (
    <AppPressable
      accessibilityHint={t('episode.openEpisode')}
      accessibilityLabel={title}
      accessibilityRole="link"
      disabled={!onPress}
      onPress={onPress ?? undefined}
      style={({ pressed }) => [styles.block, pressed && styles.pressed]}
      testID="player-episode-title"
    >
      <View style={[styles.line, alignment]}>
        {/* As wide as the chevron, so that the title itself stands in the middle. */}
        {onPress && isCentered && <View style={styles.counterweight} />}
        <MarqueeTitle active={playerOpen || docked} hugsText look={TITLE_LOOK} text={title} />
        {onPress && <ChevronRightIcon color={colors.foreground} size={CHEVRON} strokeWidth={2.25} />}
      </View>
      <View style={[styles.line, styles.second, alignment]}>
        <AppText color="muted" numberOfLines={1} style={styles.shrinking} variant="caption">
          {item.subtitle}
        </AppText>
        {item.offline && <OfflineBadge />}
      </View>
    </AppPressable>
  );
}

function OfflineBadge() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View
      accessibilityLabel={t('player.playingOffline')}
      accessible
      style={[styles.badge, { backgroundColor: colors.cardSecondary }]}
      testID="player-offline-badge"
    >
      <CloudDownloadIcon color={colors.muted} size={13} />
      <AppText color="muted" variant="caption">
        {t('player.playingOffline')}
      </AppText>
    </View>
  );
}

const CHEVRON = 18;
const TITLE_LOOK = { style: { fontSize: 17, lineHeight: 22 }, variant: 'title' } as const;

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: spacing.xxs,
    paddingHorizontal: spacing.xs,
  },
  block: { justifyContent: 'center', minHeight: 44, width: '100%' },
  centered: { justifyContent: 'center' },
  counterweight: { width: CHEVRON },
  line: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs },
  pressed: { opacity: 0.58 },
  second: { gap: spacing.xs, marginTop: 1 },
  shrinking: { flexShrink: 1 },
});
