import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { supportsBoxShadow } from '@/ui/drawing/boxShadow';
import { elevations } from '@/ui/layers';
import { primitiveColors, radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ASK_QUESTION_MAX_LENGTH } from '../model/askQuestion';
import type { QuestionDraft } from './useQuestionDraft';

type QuestionCardProps = { draft: QuestionDraft; style?: StyleProp<ViewStyle>; children: ReactNode };

/** The card around a field for questions. Its border shows the focus, and that a question is too long. */
export function QuestionCard({ draft: { isFocused, isTooLong }, style, children }: QuestionCardProps) {
  const { colors, isDark } = useAppTheme();
  const borderColor = isTooLong ? colors.danger : isFocused ? colors.accent : colors.border;
  const shadow = supportsBoxShadow()
    ? { boxShadow: isDark ? DARK_SHADOW : LIGHT_SHADOW }
    : { elevation: elevations.card };
  return <View style={[styles.card, { backgroundColor: colors.card, borderColor }, shadow, style]}>{children}</View>;
}

const DARK_SHADOW = '0 6px 20px rgba(0, 0, 0, 0.30)';
const LIGHT_SHADOW = `0 4px 18px ${primitiveColors.ink}0F`;

/** Shown while the question is too long. */
export function QuestionLengthWarning({ draft: { isTooLong, length } }: { draft: QuestionDraft }) {
  const { t } = useTranslation();
  if (!isTooLong) return null;
  return (
    <View accessibilityLiveRegion="polite" style={styles.warning}>
      <AppText color="danger" style={styles.warningText} variant="caption">
        {t('ask.questionTooLong', { max: ASK_QUESTION_MAX_LENGTH })}
      </AppText>
      <AppText color="danger" style={styles.count} variant="caption">
        {`${length}/${ASK_QUESTION_MAX_LENGTH}`}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: radii.md, borderWidth: 1.5 },
  count: { flexShrink: 0, fontVariant: ['tabular-nums'] },
  warning: { flexDirection: 'row', gap: spacing.sm, justifyContent: 'space-between' },
  warningText: { flexShrink: 1 },
});
