/*
 * Lists further questions as cards, each of which opens the ask screen with its question.
 */
import { useRouter } from 'expo-router';
import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { SectionHeading } from './SectionHeading';

/**
 * The heading is drawn even for an empty list, so a caller that wants nothing shown then must
 * leave the component out.
 */
export function RelatedQuestions({ questions }: { questions: readonly string[] }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // `push` puts a new screen on top, so going back returns to the answer that the question came
  // from. The route's parameters are text, which is why `related` is the string 'true' and not a
  // boolean.
  const router = useRouter();
  return (
    <View style={[styles.section, { borderColor: colors.border }]}>
      <SectionHeading title={t('ask.related')} />
      {questions.map((question, index) => (
        <AppPressable
          key={index}
          onPress={() => router.push({ pathname: '/ask/q', params: { q: question, related: 'true' } })}
          style={({ pressed }) => [
            styles.card,
            { backgroundColor: pressed ? colors.cardSecondary : colors.card, borderColor: colors.border },
          ]}
        >
          <AppText style={styles.question} textBreakStrategy="balanced">
            {question}
          </AppText>
          <ArrowUpRightIcon color={colors.muted} size={16} />
        </AppPressable>
      ))}
    </View>
  );
}

/**
 * The question takes all the width that the arrow leaves and wraps there; the card then grows
 * beyond its least height of 48.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 48,
    paddingHorizontal: 14,
    paddingVertical: spacing.sm,
  },
  question: { flex: 1, fontFamily: typography.medium, fontSize: 14.5, lineHeight: 20 },
  section: { borderTopWidth: StyleSheet.hairlineWidth, gap: spacing.xs, paddingTop: spacing.sm },
});
