/*
 * Wraps each child in a frame that clips it, and rounds the frames by their place in the group.
 */
import { Children, isValidElement, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { radii } from '../theme';

/** Joins rows into one block. Its outer corners are round, the inner ones nearly square. */
export function ButtonGroup({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  // `toArray` drops null and booleans and gives the elements keys; the filter then drops bare text
  // and numbers. So the first and last places belong to real elements. A component that draws
  // nothing still counts as a row.
  const rows = Children.toArray(children).filter(isValidElement);
  return (
    <View style={[styles.group, style]}>
      {rows.map((row, index) => (
        <View key={row.key} style={[styles.row, index === 0 && styles.first, index === rows.length - 1 && styles.last]}>
          {row}
        </View>
      ))}
    </View>
  );
}

/**
 * `first` and `last` override the small corners of `row`. A single row gets both and is round all
 * over.
 */
const styles = StyleSheet.create({
  group: { gap: 2 },
  row: {
    borderBottomLeftRadius: 4,
    borderBottomRightRadius: 4,
    borderTopLeftRadius: 4,
    borderTopRightRadius: 4,
    overflow: 'hidden',
  },
  first: { borderTopLeftRadius: radii.md, borderTopRightRadius: radii.md },
  last: { borderBottomLeftRadius: radii.md, borderBottomRightRadius: radii.md },
});
