import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { TranslatedText } from '@/ui/reading/TranslatedText';
import { growth } from '@/ui/textSize';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { formatItemNumber } from '../formatItemNumber';

type EpisodeTakeawaysListProps = { takeaways: string[]; translationTakeaways?: string[] };

export function EpisodeTakeawaysList({ takeaways, translationTakeaways }: EpisodeTakeawaysListProps) {
  const { colors } = useAppTheme();
  return (
    <View>
      {takeaways.map((takeaway, index) => (
        <View
          key={index}
          style={[
            styles.row,
            index > 0 && styles.later,
            index < takeaways.length - 1 && [styles.ruled, { borderBottomColor: colors.border }],
          ]}
        >
          <AppText color="accent" maxFontSizeMultiplier={growth.half} style={styles.number} variant="caption">
            {formatItemNumber(index)}
          </AppText>
          <View style={[shared.bilingualBlock, shared.flex]}>
            <EpisodeContentText>{takeaway}</EpisodeContentText>
            <TranslatedText>{translationTakeaways?.[index]}</TranslatedText>
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  later: { paddingTop: spacing.md },
  number: {
    fontFamily: typography.bold,
    fontVariant: ['tabular-nums'],
    // Level with the first line of the text beside it.
    lineHeight: 28,
    minWidth: 24,
  },
  row: { flexDirection: 'row', gap: spacing.sm },
  ruled: { borderBottomWidth: StyleSheet.hairlineWidth, paddingBottom: spacing.md },
});
