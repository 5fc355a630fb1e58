import ArrowRightIcon from 'lucide-react-native/icons/arrow-right';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppTextInput } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import { PRIMARY_ACTIONS_STACK_FONT_SCALE } from '@/ui/layout/narrowForms';
import { useTextScale } from '@/ui/textSize';
import { spacing } from '@/ui/theme';
import { QuestionCard, QuestionLengthWarning } from './QuestionCard';
import { useOpenQuestion } from './useOpenQuestion';
import { useQuestionDraft } from './useQuestionDraft';

/** The field for another question, below an answer. */
export function FollowUpField() {
  const { t } = useTranslation();
  const draft = useQuestionDraft();
  const openQuestion = useOpenQuestion();
  // Beside a large label, the field would be too short to read.
  const isNarrow = useTextScale() >= PRIMARY_ACTIONS_STACK_FONT_SCALE;
  const submitFollowUp = () => {
    if (openQuestion(draft.text)) draft.setText('');
  };
  return (
    <View style={styles.block}>
      <QuestionCard draft={draft} style={styles.card}>
        <AppTextInput
          {...draft.fieldProps}
          accessibilityLabel={t('ask.askAnotherPlaceholder')}
          onSubmitEditing={submitFollowUp}
          placeholder={t('ask.askAnotherPlaceholder')}
          returnKeyType="go"
          style={styles.input}
          surface={false}
        />
        <AppButton
          disabled={!draft.canBeSent}
          icon={ArrowRightIcon}
          iconOnly={isNarrow}
          iconSize={15}
          label={t('ask.action')}
          onPress={submitFollowUp}
          size="small"
          variant="accent"
        />
      </QuestionCard>
      <QuestionLengthWarning draft={draft} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: spacing.xs },
  card: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs, paddingLeft: 14, paddingRight: 6 },
  input: { flex: 1, fontSize: 15, lineHeight: 20, minHeight: 48, minWidth: 0, paddingVertical: 10 },
});
