import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/ui/theme';

/** The place of a card in a list of two columns. The gap lies between the columns only, so that their edges meet the page's. */
export function GridCell({ index, children }: { index: number; children: ReactNode }) {
  return <View style={[styles.cell, index % 2 === 0 ? styles.first : styles.second]}>{children}</View>;
}

const HALF_GAP = spacing.sm / 2;

const styles = StyleSheet.create({
  cell: { flexGrow: 1, paddingVertical: HALF_GAP },
  first: { paddingRight: HALF_GAP },
  second: { paddingLeft: HALF_GAP },
});
