import { StyleSheet, type ViewStyle } from 'react-native';

/**
 * For bars that lie over a page. Where views overlap, Android's screen readers begin with the one that reaches further to
 * the left, and otherwise with the higher one: the bar would come after the whole page. Nobody sees this single pixel.
 */
export const readFirst: ViewStyle = { marginLeft: -StyleSheet.hairlineWidth };
