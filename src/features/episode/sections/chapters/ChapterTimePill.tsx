import { StyleSheet, View } from 'react-native';
import CrosshairIcon from 'lucide-react-native/icons/crosshair';
import PlayIcon from 'lucide-react-native/icons/play';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { growth } from '@/ui/textSize';
import { primitiveColors, radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useShownTime, type SectionActions } from '../sectionActions';
import { useAmber } from './quoteColors';

export const PILL_RADIUS = 16;
const PLAY_SLOP = { bottom: 7, top: 7 };
const LOCATE_SLOP = { bottom: 7, right: 10, top: 7 };

type ChapterTimePillProps = Pick<SectionActions, 'onLocate' | 'onPlay'> & {
  chapterNumber: number;
  hasQuotes: boolean;
  /** Null for a chapter whose time nobody knows: it shows its number and leads nowhere. */
  seconds: number | null;
};

/** When a chapter begins: plays from there, and finds it in the transcript. */
export function ChapterTimePill({ chapterNumber, hasQuotes, seconds, onLocate, onPlay }: ChapterTimePillProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const amber = useAmber();
  const toShownTime = useShownTime();
  const surface = [
    styles.pill,
    { backgroundColor: colors.cardSecondary, borderColor: hasQuotes ? amber(0.34, 0.36) : colors.border },
  ];
  if (seconds === null) {
    return (
      <View style={surface}>
        <View style={styles.segment}>
          <AppText color="muted" maxFontSizeMultiplier={growth.little} style={styles.time} variant="caption">
            {t('episode.chapters.shortNumber', { number: chapterNumber })}
          </AppText>
        </View>
      </View>
    );
  }

  const time = toShownTime(seconds);
  const timeText = (
    <AppText maxFontSizeMultiplier={growth.little} style={styles.time} variant="caption">
      {time}
    </AppText>
  );
  const playColor = hasQuotes ? colors.starred : colors.accent;
  return (
    <View style={surface}>
      {onPlay ? (
        <AppPressable
          accessibilityLabel={t('episode.playFrom', { time })}
          hitSlop={PLAY_SLOP}
          onPress={() => onPlay(seconds)}
          style={({ pressed }) => [styles.segment, pressed && shared.pressed]}
        >
          <PlayIcon color={playColor} fill={playColor} size={11} />
          {timeText}
        </AppPressable>
      ) : (
        <View style={styles.segment}>{timeText}</View>
      )}
      <View style={[styles.divider, { backgroundColor: colors.border }]} />
      <AppPressable
        accessibilityLabel={t('episode.locateTranscript')}
        hitSlop={LOCATE_SLOP}
        onPress={() => onLocate(seconds)}
        style={({ pressed }) => [styles.segment, styles.locate, pressed && shared.pressed]}
      >
        <CrosshairIcon color={colors.muted} size={14} />
      </AppPressable>
    </View>
  );
}

const styles = StyleSheet.create({
  divider: { height: '100%', width: StyleSheet.hairlineWidth },
  locate: { paddingLeft: 9, paddingRight: 11 },
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: 1,
    boxShadow: [{ blurRadius: 3, color: `${primitiveColors.ink}1F`, offsetX: 0, offsetY: 1 }],
    flexDirection: 'row',
    height: 2 * PILL_RADIUS,
  },
  segment: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 5,
    height: '100%',
    paddingLeft: spacing.sm,
    paddingRight: 10,
  },
  time: { fontFamily: typography.semibold, fontVariant: ['tabular-nums'] },
});
