import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

export type BottomSheetSideInsets = { left: number; right: number };

type Padding = Pick<
  ViewStyle,
  | 'padding'
  | 'paddingBottom'
  | 'paddingEnd'
  | 'paddingHorizontal'
  | 'paddingLeft'
  | 'paddingRight'
  | 'paddingStart'
  | 'paddingVertical'
>;

/** The first of these paddings that the style sets, in points; a percentage counts as 0. */
function firstPadding(style: Padding, names: (keyof Padding)[]): number {
  const value = names.map((name) => style[name]).find((padding) => padding !== undefined);
  return typeof value === 'number' ? value : 0;
}

/** Keeps content clear of display cut-outs that reach into the sheet. */
export function withSideInsets(style: StyleProp<ViewStyle>, { left, right }: BottomSheetSideInsets) {
  if (left <= 0 && right <= 0) return style;
  const flat = StyleSheet.flatten(style) ?? {};
  return [
    style,
    {
      paddingLeft: firstPadding(flat, ['paddingLeft', 'paddingStart', 'paddingHorizontal', 'padding']) + left,
      paddingRight: firstPadding(flat, ['paddingRight', 'paddingEnd', 'paddingHorizontal', 'padding']) + right,
    },
  ];
}

export function withBottomInset(style: StyleProp<ViewStyle>, inset: number) {
  if (inset <= 0) return style;
  const flat = StyleSheet.flatten(style) ?? {};
  return [style, { paddingBottom: firstPadding(flat, ['paddingBottom', 'paddingVertical', 'padding']) + inset }];
}
