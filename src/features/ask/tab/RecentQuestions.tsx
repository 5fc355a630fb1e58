import { useRouter } from 'expo-router';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, View } from 'react-native';
import type { AskHistoryItem } from '@/core/client/records/ask';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { AskHistoryRow } from '@/features/cards/AskHistoryRow';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { formatEpisodeDateWithYear } from '@/ui/dates';
import { useAppTheme } from '@/ui/ThemeProvider';

type RecentQuestionsProps = { questions: readonly AskHistoryItem[]; onOpenHistory: () => void };

/** The latest questions, with the way to all others. */
export function RecentQuestions({ questions, onOpenHistory }: RecentQuestionsProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const router = useRouter();
  const locale = useFormattingLocale();
  return (
    <View>
      <View style={styles.heading}>
        <AppText accessibilityRole="header" color="muted" style={styles.title} variant="caption">
          {t('ask.recent')}
        </AppText>
        <AppPressable onPress={onOpenHistory} style={({ pressed }) => [styles.all, pressed && styles.pressed]}>
          <AppText color="muted" variant="caption">
            {t('ask.seeAllHistory')}
          </AppText>
          <ChevronRightIcon color={colors.muted} size={14} />
        </AppPressable>
      </View>
      {questions.map(({ AnswerHash, Question, UpdatedAt }, index) => (
        <AskHistoryRow
          dateLabel={formatEpisodeDateWithYear(UpdatedAt, locale)}
          key={AnswerHash}
          onPress={() => router.push({ pathname: '/ask/[hash]', params: { hash: AnswerHash } })}
          question={Question}
          showDivider={index < questions.length - 1}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  all: { alignItems: 'center', flexDirection: 'row', gap: 2, minHeight: 44, minWidth: 44, paddingLeft: 12 },
  heading: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  pressed: { opacity: 0.68 },
  title: { flexShrink: 1 },
});
