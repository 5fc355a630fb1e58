import { useContext } from 'react';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import ListIcon from 'lucide-react-native/icons/list';
import { StyleSheet } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { FontScaleLimitContext, growth } from '@/ui/textSize';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { PlayerChapter } from '../content/playerChapters';
import { PlaybackSeekBar } from '../seek/PlaybackSeekBar';
import type { PlaybackSeekState } from '../seek/usePlaybackSeek';
import { useCurrentChapter } from './useCurrentChapter';
import { usePreviewedChapter } from './usePreviewedChapter';
import type { PlayerPage } from './usePlayerPage';

type PlayerSeekProps = {
  isCompact: boolean;
  isLow: boolean;
  onOpenOutline: () => void;
  page: PlayerPage;
  seek: PlaybackSeekState;
};

/** The seek bar. Between its times it shows the current chapter, or the one under the finger. */
export function PlayerSeek({ isCompact, isLow, onOpenOutline, page, seek }: PlayerSeekProps) {
  const current = useCurrentChapter(page.chapters);
  const chapter = usePreviewedChapter(page.chapters, seek.preview) ?? current;
  const limit = useContext(FontScaleLimitContext);
  return (
    <FontScaleLimitContext value={Math.min(limit, growth.half)}>
      <PlaybackSeekBar
        centerAccessory={chapter && <ChapterLabel chapter={chapter} onPress={onOpenOutline} />}
        compact={isCompact}
        low={isLow}
        seek={seek}
        segments={page.segments}
        testID="player-seek"
      />
    </FontScaleLimitContext>
  );
}

function ChapterLabel({ chapter, onPress }: { chapter: PlayerChapter; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityHint={t('player.openOutline')}
      accessibilityLabel={t('player.currentChapter', { title: chapter.title })}
      // Not upwards: a tap there moves the playback.
      hitSlop={{ bottom: 20 }}
      onPress={onPress}
      style={({ pressed }) => [styles.chapter, pressed && styles.pressed]}
      testID="player-chapter"
    >
      <ListIcon color={colors.foreground} size={14} />
      <AppText numberOfLines={1} style={styles.title} variant="caption">
        {chapter.title}
      </AppText>
      <ChevronRightIcon color={colors.foreground} size={14} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  chapter: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs },
  pressed: { opacity: 0.58 },
  title: { flexShrink: 1, fontFamily: typography.semibold },
});
