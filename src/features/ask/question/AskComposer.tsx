import ArrowRightIcon from 'lucide-react-native/icons/arrow-right';
import LibraryIcon from 'lucide-react-native/icons/library';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppTextInput } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import { useTextScale } from '@/ui/textSize';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { QuestionCard, QuestionLengthWarning } from './QuestionCard';
import { useQuestionDraft } from './useQuestionDraft';

/** The large field for a question. It keeps its text when the question is sent. */
export function AskComposer({ onAsk }: { onAsk: (question: string) => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const fontScale = useTextScale();
  const draft = useQuestionDraft();
  const ask = () => onAsk(draft.text);
  return (
    <QuestionCard draft={draft} style={styles.card}>
      <AppTextInput
        {...draft.fieldProps}
        accessibilityLabel={t('ask.placeholder')}
        // In a browser, the return key writes a line break without it.
        blurOnSubmit
        multiline
        onSubmitEditing={ask}
        placeholder={t('ask.placeholder')}
        returnKeyType="go"
        style={[styles.input, { maxHeight: 140 * fontScale, minHeight: 72 * fontScale }]}
        submitBehavior="submit"
        surface={false}
        textAlignVertical="top"
      />
      <QuestionLengthWarning draft={draft} />
      <View style={[styles.footer, { borderColor: colors.border }]}>
        <View style={[styles.scope, { backgroundColor: colors.cardSecondary }]}>
          <LibraryIcon color={colors.muted} size={14} />
          <AppText color="muted" style={styles.scopeText} variant="caption">
            {t('ask.libraryScope')}
          </AppText>
        </View>
        <AppButton
          disabled={!draft.canBeSent}
          icon={ArrowRightIcon}
          iconSize={16}
          label={t('ask.action')}
          onPress={ask}
          size="small"
          variant="accent"
        />
      </View>
    </QuestionCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.xs, paddingHorizontal: spacing.md, paddingTop: 14 },
  footer: {
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.sm,
    justifyContent: 'space-between',
    paddingVertical: 6,
  },
  input: { fontSize: 16, lineHeight: 23, padding: 0 },
  scope: {
    alignItems: 'center',
    borderRadius: 8,
    flexDirection: 'row',
    flexShrink: 1,
    gap: 6,
    paddingHorizontal: spacing.xs,
    paddingVertical: 5,
  },
  scopeText: { flexShrink: 1 },
});
