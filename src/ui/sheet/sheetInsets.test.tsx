import { StyleSheet } from 'react-native';
import { withBottomInset, withSideInsets } from './sheetInsets';

test.each([
  [{ paddingHorizontal: 20 }, { left: 10, right: 0 }, { paddingLeft: 30, paddingRight: 20 }],
  [
    { padding: 8, paddingLeft: 4 },
    { left: 10, right: 6 },
    { paddingLeft: 14, paddingRight: 14 },
  ],
  [
    { paddingStart: 5, padding: 8 },
    { left: 1, right: 0 },
    { paddingLeft: 6, paddingRight: 8 },
  ],
  [{ padding: '5%' as const }, { left: 12, right: 12 }, { paddingLeft: 12, paddingRight: 12 }],
])('side insets are added to the padding that %o has', (style, insets, expected) => {
  expect(StyleSheet.flatten(withSideInsets(style, insets))).toMatchObject(expected);
});

test.each([
  [{ padding: 16 }, 50],
  [{ padding: 16, paddingVertical: 10 }, 44],
  [{ padding: '5%' as const }, 34],
  [undefined, 34],
])('a bottom inset of 34 makes of %o %i', (style, expected) => {
  expect(StyleSheet.flatten(withBottomInset(style, 34))).toMatchObject({ paddingBottom: expected });
});

test('without insets the style stays the very same', () => {
  const style = { padding: 16 };
  expect(withSideInsets(style, { left: 0, right: 0 })).toBe(style);
  expect(withBottomInset(style, 0)).toBe(style);
});
