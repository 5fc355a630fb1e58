import { StyleSheet, View } from 'react-native';
import type { HighlightMatch } from '@/core/content/chapters';
import type { SummaryHighlight } from '@/core/content/episodeSummary';
import { spacing } from '@/ui/theme';
import type { SectionActions } from '../sectionActions';
import { AnchoredQuoteBlock } from './AnchoredQuoteBlock';

type QuoteListProps = SectionActions & {
  quotes: readonly HighlightMatch[];
  translationHighlights: SummaryHighlight[] | null;
};

export function QuoteList({ quotes, translationHighlights, ...actions }: QuoteListProps) {
  return (
    <View style={styles.list}>
      {quotes.map((entry) => (
        <AnchoredQuoteBlock
          {...actions}
          entry={entry}
          key={entry.index}
          translation={translationHighlights?.[entry.index]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: spacing.sm } });
