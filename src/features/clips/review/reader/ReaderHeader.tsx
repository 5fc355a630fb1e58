import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { growth } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { ReaderContent, ReaderTab } from './readerContent';
import { ReaderTabButton } from './ReaderTabButton';

type ReaderHeaderProps = {
  content: ReaderContent;
  onLocate: (() => void) | null;
  onTabChange: (tab: ReaderTab) => void;
  /** Seconds into the episode. */
  point: number | null;
};

/** Names the text below, or lets choose between both. The clip's moment leads to its episode. */
export function ReaderHeader({ content, onLocate, onTabChange, point }: ReaderHeaderProps) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.header, { borderColor: colors.border }]}>
      <ReaderHeading content={content} onTabChange={onTabChange} />
      {point !== null && <LocateChip onPress={onLocate} point={point} />}
    </View>
  );
}

function ReaderHeading({ content, onTabChange }: Pick<ReaderHeaderProps, 'content' | 'onTabChange'>) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  if (!content.hasBoth) {
    return (
      <AppText color="muted" fits={1} style={styles.caption} variant="caption">
        {t(`clips.detail.${content.tab}`)}
      </AppText>
    );
  }
  return (
    <View accessibilityRole="tablist" style={[styles.tabs, { backgroundColor: colors.hoverSurfaceStrong }]}>
      {(['summary', 'content'] as const).map((tab) => (
        <ReaderTabButton
          active={content.tab === tab}
          key={tab}
          label={t(`clips.detail.${tab}`)}
          onPress={() => onTabChange(tab)}
          testID={`clip-review-tab-${tab}`}
        />
      ))}
    </View>
  );
}

function LocateChip({ onPress, point }: { onPress: (() => void) | null; point: number }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const time = formatPlaybackTime(point);
  const pill = [styles.chip, { backgroundColor: colors.hoverSurfaceStrong }];
  const text = (
    <AppText maxFontSizeMultiplier={growth.half} style={styles.time} variant="caption">
      {time}
    </AppText>
  );
  if (!onPress) return <View style={pill}>{text}</View>;
  return (
    <AppPressable
      accessibilityHint={t('clips.detail.locate')}
      accessibilityLabel={`${t('clips.detail.locate')} ${time}`}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [pill, pressed && styles.pressed]}
      testID="clip-review-locate"
    >
      {text}
      <ArrowUpRightIcon color={colors.foreground} size={12} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  caption: { flexShrink: 1, paddingLeft: spacing.xxs },
  chip: {
    alignItems: 'center',
    borderRadius: radii.pill,
    flexDirection: 'row',
    flexShrink: 0,
    gap: spacing.xxs,
    marginLeft: 'auto',
    paddingHorizontal: 10,
    paddingVertical: 5,
  },
  header: {
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.xs,
    justifyContent: 'space-between',
    minHeight: 46,
    paddingHorizontal: spacing.sm,
    paddingVertical: 6,
  },
  pressed: { opacity: 0.64 },
  tabs: { borderRadius: radii.sm, flexDirection: 'row', flexShrink: 1, padding: 3 },
  time: { fontFamily: typography.semibold, fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 16 },
});
