import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import CrosshairIcon from 'lucide-react-native/icons/crosshair';
import PlayIcon from 'lucide-react-native/icons/play';
import ShareIcon from 'lucide-react-native/icons/share';
import type { HighlightMatch } from '@/core/content/chapters';
import type { SummaryHighlight } from '@/core/content/episodeSummary';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { TranslatedText } from '@/ui/reading/TranslatedText';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useShownTime, type SectionActions } from '../sectionActions';
import { useAmber } from './quoteColors';

type AnchoredQuoteBlockProps = SectionActions & { entry: HighlightMatch; translation?: SummaryHighlight };

/** What somebody said, and the ways back to the moment. */
export const AnchoredQuoteBlock = memo(function AnchoredQuoteBlock({
  entry: { highlight, seconds },
  translation,
  onLocate,
  onPlay,
  onShare,
}: AnchoredQuoteBlockProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const amber = useAmber();
  const toShownTime = useShownTime();
  const text = highlight.content?.trim() ?? '';
  const time = seconds === null ? null : toShownTime(seconds);
  return (
    <View style={[styles.card, { backgroundColor: amber(0.08, 0.07), borderColor: amber(0.24, 0.26) }]}>
      <Text allowFontScaling={false} aria-hidden style={[styles.mark, { color: amber(0.16, 0.14) }]}>
        “
      </Text>
      <View style={shared.bilingualBlock}>
        <EpisodeContentText style={styles.quote}>{text}</EpisodeContentText>
        <TranslatedText>{translation?.content}</TranslatedText>
      </View>
      <View style={[styles.footer, { borderTopColor: colors.border }]}>
        <View>
          {seconds !== null && time !== null && onPlay && (
            <QuoteAction
              icon={PlayIcon}
              iconSize={12}
              label={time}
              name={t('episode.playFrom', { time })}
              onPress={() => onPlay(seconds)}
            />
          )}
          {time !== null && !onPlay && <ActionLabel label={time} />}
        </View>
        <View style={styles.actions}>
          {onShare && (
            <QuoteAction
              icon={ShareIcon}
              label={t('common.share')}
              name={t('episode.shareHighlight')}
              onPress={() => onShare(text, seconds)}
            />
          )}
          {seconds !== null && (
            <QuoteAction
              icon={CrosshairIcon}
              isAccent
              label={t('episode.chapters.locate')}
              name={t('episode.locateTranscript')}
              onPress={() => onLocate(seconds)}
            />
          )}
        </View>
      </View>
    </View>
  );
});

type QuoteActionProps = {
  icon: AppIcon;
  iconSize?: number;
  isAccent?: boolean;
  label: string;
  /** For screen readers. */
  name: string;
  onPress: () => void;
};

function QuoteAction({ icon: Icon, iconSize = 13, isAccent = false, label, name, onPress }: QuoteActionProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={name}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.action, pressed && shared.pressed]}
    >
      <Icon color={isAccent ? colors.accent : colors.muted} size={iconSize} />
      <ActionLabel isAccent={isAccent} label={label} />
    </AppPressable>
  );
}

function ActionLabel({ isAccent = false, label }: { isAccent?: boolean; label: string }) {
  return (
    <AppText color={isAccent ? 'accent' : 'muted'} style={styles.label} variant="caption">
      {label}
    </AppText>
  );
}

const styles = StyleSheet.create({
  action: { alignItems: 'center', flexDirection: 'row', gap: 5, minHeight: 32 },
  // With large text they take the next line.
  actions: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: spacing.sm,
    justifyContent: 'flex-end',
    marginLeft: 'auto',
    maxWidth: '100%',
  },
  card: {
    borderRadius: 12,
    borderWidth: 1,
    gap: spacing.xs,
    overflow: 'hidden',
    paddingHorizontal: 14,
    paddingTop: 14,
  },
  footer: {
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    columnGap: spacing.sm,
    flexDirection: 'row',
    flexWrap: 'wrap',
    minHeight: 40,
  },
  label: { fontFamily: typography.semibold, fontVariant: ['tabular-nums'] },
  mark: {
    fontFamily: typography.serif,
    fontSize: 72,
    left: 8,
    lineHeight: 72,
    pointerEvents: 'none',
    position: 'absolute',
    top: -6,
  },
  quote: { fontFamily: typography.serif },
});
