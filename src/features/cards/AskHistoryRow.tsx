import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import QuestionIcon from 'lucide-react-native/icons/message-circle-question-mark';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type AskHistoryRowProps = {
  question: string;
  /** Null if the date can't be read. */
  dateLabel: string | null;
  showDivider?: boolean;
  onPress: () => void;
};

export function AskHistoryRow({ question, dateLabel, showDivider = false, onPress }: AskHistoryRowProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        showDivider && [styles.line, { borderColor: colors.border }],
        pressed && styles.pressed,
      ]}
    >
      <View style={[styles.tile, { backgroundColor: colors.cardSecondary }]}>
        <QuestionIcon color={colors.muted} size={15} />
      </View>
      <View style={styles.texts}>
        <AppText numberOfLines={2} style={styles.question} variant="label">
          {question}
        </AppText>
        {dateLabel !== null && (
          <AppText color="muted" variant="caption">
            {dateLabel}
          </AppText>
        )}
      </View>
      <ChevronRightIcon color={colors.muted} size={16} />
    </AppPressable>
  );
}

export function AskHistoryRowSkeleton() {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.row, styles.line, { borderColor: colors.border }]}>
      <Skeleton style={styles.tile} />
      <View style={styles.texts}>
        <SkeletonTextLine style={styles.question} variant="label" width="78%" />
        <SkeletonTextLine variant="caption" width="28%" />
      </View>
      <Skeleton style={styles.chevron} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { borderBottomWidth: StyleSheet.hairlineWidth },
  pressed: { opacity: 0.68 },
  question: { lineHeight: 21 },
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm, minHeight: 52, paddingVertical: 10 },
  texts: { flex: 1, gap: 2, minWidth: 0 },
  tile: { alignItems: 'center', borderRadius: 9, height: 30, justifyContent: 'center', width: 30 },
  chevron: { height: 14, width: 8 },
});
