import { StyleSheet, View, type DimensionValue } from 'react-native';
import { Block, PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export function ChatMessagesSkeleton() {
  return (
    <PlaceholderGroup style={styles.chat} testID="chat-messages-skeleton">
      <Question width="56%" />
      <Answer lines={4} />
      <Question width="40%" />
      <Answer lines={3} />
    </PlaceholderGroup>
  );
}

function Question({ width }: { width: DimensionValue }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.question}>
      <View style={[styles.bubble, { backgroundColor: colors.cardSecondary, width }]}>
        <Block height={13} />
      </View>
    </View>
  );
}

function Answer({ lines }: { lines: number }) {
  return (
    <View style={styles.answer}>
      {Array.from({ length: lines }, (_, index) => (
        <Block height={13} key={index} width={index === lines - 1 ? '68%' : '100%'} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  chat: { gap: spacing.lg, padding: spacing.md },
  question: { alignItems: 'flex-end', width: '100%' },
  bubble: { borderBottomRightRadius: 6, borderRadius: 18, gap: 8, paddingHorizontal: 14, paddingVertical: 12 },
  answer: { gap: 8, paddingVertical: 4, width: '100%' },
});
