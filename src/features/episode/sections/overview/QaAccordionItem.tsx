import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import ChevronDownIcon from 'lucide-react-native/icons/chevron-down';
import type { SummaryQa } from '@/core/content/episodeSummary';
import { SpeakerAvatar } from '@/features/cards/speakers/SpeakerAvatar';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { useAppMotion } from '@/ui/MotionProvider';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { TranslatedText } from '@/ui/reading/TranslatedText';
import { motion, radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useUnfold } from '../useUnfold';

type QaAccordionItemProps = {
  qa: SummaryQa;
  translation?: SummaryQa;
  /** Null where the episode names no speakers at all. */
  questionSpeaker: string | null;
  answerSpeaker: string | null;
  index: number;
  expanded: boolean;
  onToggle: (index: number) => void;
};

export const QaAccordionItem = memo(function QaAccordionItem({
  qa,
  translation,
  questionSpeaker,
  answerSpeaker,
  index,
  expanded,
  onToggle,
}: QaAccordionItemProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const unfold = useUnfold();
  const speakers = answerSpeaker === questionSpeaker ? [questionSpeaker] : [questionSpeaker, answerSpeaker];
  return (
    <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}>
      <AppPressable
        accessibilityHint={t(expanded ? 'episode.overview.collapseQa' : 'episode.overview.expandQa')}
        accessibilityState={{ expanded }}
        onPress={() => onToggle(index)}
        style={({ pressed }) => [styles.head, pressed && shared.pressed]}
        testID={`episode-question-${index}`}
      >
        <View style={[styles.texts, shared.flex]}>
          {questionSpeaker === null ? (
            <RoleTag color="accent" label={t('episode.question')} />
          ) : (
            <SpeakerLine name={questionSpeaker} text={speakers.join(' → ')} />
          )}
          <EpisodeContentText variant="label">{qa.question}</EpisodeContentText>
          <TranslatedText>{translation?.question}</TranslatedText>
        </View>
        <Chevron isUp={expanded} />
      </AppPressable>
      {expanded && (
        <Animated.View
          entering={unfold}
          style={[styles.answer, { backgroundColor: colors.cardSecondary, borderTopColor: colors.border }]}
        >
          {answerSpeaker === null ? (
            <RoleTag color="muted" label={t('episode.answer')} />
          ) : (
            <SpeakerLine name={answerSpeaker} text={t('episode.answerFrom', { speaker: answerSpeaker })} />
          )}
          <EpisodeContentText>{qa.answer}</EpisodeContentText>
          <TranslatedText>{translation?.answer}</TranslatedText>
        </Animated.View>
      )}
    </View>
  );
});

function RoleTag({ color, label }: { color: 'accent' | 'muted'; label: string }) {
  return (
    <AppText color={color} style={styles.tag} variant="caption">
      {label}
    </AppText>
  );
}

function SpeakerLine({ name, text }: { name: string; text: string }) {
  return (
    <View style={styles.speaker}>
      <SpeakerAvatar name={name} size={18} />
      <AppText color="muted" style={shared.flex} variant="caption">
        {text}
      </AppText>
    </View>
  );
}

function Chevron({ isUp }: { isUp: boolean }) {
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const turned = useSharedValue(isUp ? 1 : 0);
  useEffect(() => {
    const timing = { duration: reduceMotion ? 0 : motion.standard, easing: Easing.inOut(Easing.cubic) };
    turned.set(withTiming(isUp ? 1 : 0, timing));
  }, [isUp, reduceMotion, turned]);
  const turning = useAnimatedStyle(() => ({ transform: [{ rotate: `${turned.get() * 180}deg` }] }));
  return (
    <Animated.View style={[styles.chevron, turning]}>
      <ChevronDownIcon color={colors.muted} size={18} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  answer: { borderTopWidth: StyleSheet.hairlineWidth, gap: spacing.xs, padding: spacing.md },
  card: { borderRadius: radii.md, borderWidth: 1, overflow: 'hidden' },
  chevron: { height: 18, marginTop: 2, width: 18 },
  head: { flexDirection: 'row', gap: spacing.sm, padding: spacing.md },
  speaker: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs },
  tag: { fontFamily: typography.bold, letterSpacing: 0.4, textTransform: 'uppercase' },
  texts: { gap: spacing.xs, minWidth: 0 },
});
