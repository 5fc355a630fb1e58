import { StyleSheet, View } from 'react-native';
import { AppText, useLineHeight } from '@/ui/AppText';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const BADGE_SIZE = 20;

export function TakeawayList({ takeaways }: { takeaways: string[] }) {
  const { colors } = useAppTheme();
  // Keeps the number beside the middle of the first line.
  const marginTop = (useLineHeight({ style: styles.text }) - BADGE_SIZE) / 2;
  return (
    <View style={styles.takeaways} testID="clip-review-summary-list">
      {takeaways.map((takeaway, index) => (
        <View key={index} style={styles.takeaway}>
          <View style={[styles.badge, { backgroundColor: colors.hoverSurfaceStrong, marginTop }]}>
            <AppText maxFontSizeMultiplier={1.2} style={styles.number}>
              {index + 1}
            </AppText>
          </View>
          <AppText selectable style={[styles.text, styles.fill]}>
            {takeaway}
          </AppText>
        </View>
      ))}
    </View>
  );
}

export function ContentQuote({ paragraphs }: { paragraphs: string[] }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.quote, { borderColor: colors.muted }]} testID="clip-review-content-quote">
      {paragraphs.map((paragraph, index) => (
        <AppText key={index} selectable style={styles.text}>
          {paragraph}
        </AppText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', borderRadius: 6, height: BADGE_SIZE, justifyContent: 'center', width: BADGE_SIZE },
  fill: { flex: 1 },
  number: { fontFamily: typography.semibold, fontSize: 11, fontVariant: ['tabular-nums'], lineHeight: 14 },
  quote: { borderLeftWidth: 2.5, gap: spacing.sm, paddingLeft: 14 },
  takeaway: { flexDirection: 'row', gap: 10 },
  takeaways: { gap: 11 },
  text: { fontSize: 15.5, lineHeight: 24 },
});
