import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/ui/theme';

/** A cell of a list with two columns. It adds the gap between the columns, and none at the outer edges. */
export function GridCell({ index, children }: { index: number; children: ReactNode }) {
  return <View style={[styles.cell, index % 2 === 0 ? styles.first : styles.second]}>{children}</View>;
}

const HALF_GAP = spacing.sm / 2;

const styles = StyleSheet.create({
  cell: { flexGrow: 1, paddingVertical: HALF_GAP },
  first: { paddingRight: HALF_GAP },
  second: { paddingLeft: HALF_GAP },
});
