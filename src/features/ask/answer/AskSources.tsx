/*
 * Lists the sources of an answer under a heading, either in a rail or in a grid. AskSources holds
 * the only state, whether the list is expanded, and picks the arrangement from it; the button in
 * the heading switches it. Both arrangements take the same props and number the cards by their
 * place in the array, so the order of `sources` must be the one that the answer's citations count
 * by. A press reports that number together with the source.
 */
import { useState } from 'react';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import ChevronUpIcon from 'lucide-react-native/icons/chevron-up';
import { StyleSheet, View } from 'react-native';
import type { AskSource } from '@/core/client/records/ask';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { FadingRail } from '@/ui/drawing/FadingRail';
import { useWindowClass } from '@/ui/layout/environment';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { AskSourceCard } from './AskSourceCard';
import { SectionHeading } from './SectionHeading';

/** `citationIndex` is the number in the answer's text. It counts from 1. */
type SelectSource = (citationIndex: number, source: AskSource) => void;

type SourcesProps = { sources: readonly AskSource[]; onSelectSource: SelectSource };

/** The sources in a row that scrolls sideways, or all below each other. */
export function AskSources({ sources, onSelectSource }: SourcesProps) {
  const { t } = useTranslation();
  const [isExpanded, setExpanded] = useState(false);
  // Both are components with the same props, so one element below serves for either. Switching
  // changes the component type, so React mounts the cards anew and the rail loses its scroll
  // position.
  const Arrangement = isExpanded ? AskSourcesGrid : AskSourcesRail;
  return (
    <View style={styles.section}>
      <SectionHeading
        action={sources.length > 1 && <ExpandButton isExpanded={isExpanded} onPress={() => setExpanded(!isExpanded)} />}
        count={sources.length}
        title={t('ask.sources')}
      />
      <Arrangement onSelectSource={onSelectSource} sources={sources} />
    </View>
  );
}

/**
 * Holds no state of its own: the chevron, the label and the state told to screen readers all
 * follow from `isExpanded`. AskSources shows it only from two sources on, since a single card
 * looks complete either way.
 */
function ExpandButton({ isExpanded, onPress }: { isExpanded: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const Chevron = isExpanded ? ChevronUpIcon : ChevronRightIcon;
  return (
    <AppPressable
      accessibilityState={{ expanded: isExpanded }}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.expand, pressed && styles.pressed]}
    >
      <AppText color="muted" variant="caption">
        {t(isExpanded ? 'ask.showFewerSources' : 'ask.viewAllSources')}
      </AppText>
      <Chevron color={colors.muted} size={14} />
    </AppPressable>
  );
}

function AskSourcesRail({ sources, onSelectSource }: SourcesProps) {
  // The guess about the length depends on how many cards fit: in a compact window two sources
  // already count as long, in a wider one only three do.
  const isCompact = useWindowClass() === 'compact';
  return (
    <FadingRail gap={GAP} isProbablyLong={sources.length > (isCompact ? 1 : 2)}>
      {sources.map((source, index) => (
        <AskSourceCard
          citationIndex={index + 1}
          key={index}
          onPress={() => onSelectSource(index + 1, source)}
          source={source}
        />
      ))}
    </FadingRail>
  );
}

/**
 * Lays the cards out in rows that wrap: one card to a row in a compact window, otherwise two.
 * Numbers and presses work as in the rail, so a source keeps its number when the list is expanded.
 */
function AskSourcesGrid({ sources, onSelectSource }: SourcesProps) {
  const isCompact = useWindowClass() === 'compact';
  return (
    <View style={styles.grid}>
      {sources.map((source, index) => (
        <View key={index} style={[styles.cell, !isCompact && styles.half]}>
          <AskSourceCard
            citationIndex={index + 1}
            fullWidth
            onPress={() => onSelectSource(index + 1, source)}
            source={source}
          />
        </View>
      ))}
    </View>
  );
}

/** Between two cards. */
const GAP = 10;

/**
 * In a section 400 wide, the negative margin makes the grid 410. Half of it is 205, less the 10
 * inside the cell leaves a card of 195, and 195 + 10 + 195 is 400 again.
 */
const styles = StyleSheet.create({
  expand: { alignItems: 'center', flexDirection: 'row', gap: 2, minHeight: 32 },
  // Each cell has its gap inside, so that half a row is exactly half. The last gap lies outside.
  cell: { paddingRight: GAP, width: '100%' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginRight: -GAP, rowGap: GAP },
  half: { width: '50%' },
  pressed: { opacity: 0.68 },
  section: { gap: spacing.xs },
});
