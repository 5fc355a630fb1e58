import type { ViewStyle } from 'react-native';

/**
 * For everything that covers other content. Android hands a drag on a view without a background on to what lies behind:
 * a swipe over the mini player would remove the row below it. A corner radius gives a view a background that draws
 * nothing.
 */
export const solid: ViewStyle = { borderRadius: 0 };
