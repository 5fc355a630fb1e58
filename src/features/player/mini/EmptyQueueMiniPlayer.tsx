import ListMusicIcon from 'lucide-react-native/icons/list-music';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { usePlayerSelector } from '@/playback/player/usePlayer';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { useAppTheme } from '@/ui/ThemeProvider';
import { MINI_FONT_SCALE, miniPlayerStyles } from './miniPlayerStyles';

/** Replaces the episode's row and opens the queue. Beside a clip review, the queue may have episodes. */
export function EmptyQueueMiniPlayer({ onOpenQueue, width }: { onOpenQueue: () => void; width: SharedValue<number> }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const isLoading = usePlayerSelector(({ queueLoading }) => queueLoading);
  const isUnknown = usePlayerSelector(({ queueUnknown }) => queueUnknown);
  const rowWidth = useAnimatedStyle(() => ({ width: width.get() }));
  const hasEpisodes = usePlayerSelector(({ episodeQueue }) => episodeQueue.length > 0);
  const openLabel = t('player.openQueue');
  const title = hasEpisodes ? openLabel : t(isLoading || isUnknown ? 'queue.title' : 'player.emptyQueueTitle');
  const hint = hasEpisodes
    ? undefined
    : t(isLoading ? 'common.loading' : isUnknown ? 'common.loadError' : 'player.emptyQueueHint');
  return (
    <Animated.View style={[miniPlayerStyles.row, styles.row, rowWidth]}>
      <AppPressable
        accessibilityHint={hint}
        accessibilityLabel={hasEpisodes ? openLabel : `${title}, ${openLabel}`}
        onPress={onOpenQueue}
        style={({ pressed }) => [styles.button, pressed && miniPlayerStyles.pressed]}
        testID="mini-player-empty"
      >
        <View style={[miniPlayerStyles.tile, { backgroundColor: colors.accentSoft }]}>
          <ListMusicIcon color={colors.accent} size={20} />
        </View>
        <View style={miniPlayerStyles.texts}>
          <AppText fits={1} maxFontSizeMultiplier={MINI_FONT_SCALE} variant="label">
            {title}
          </AppText>
          {hint && (
            <AppText color="muted" fits={1} maxFontSizeMultiplier={MINI_FONT_SCALE} variant="caption">
              {hint}
            </AppText>
          )}
        </View>
      </AppPressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 8, padding: 6 },
  row: { padding: 0 },
});
