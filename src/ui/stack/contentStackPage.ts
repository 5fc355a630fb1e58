import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type ContentStackPage = {
  /** Announced when the page has settled on top; the stack does not draw it. */
  title: string;
  content: ReactNode;
  /** Above the body and outside its scrolling. */
  header?: ReactNode;
  /** Below the body, outside its scrolling. Not part of the page's height. */
  footer?: ReactNode;
  scroll?: boolean;
  /** Keeps the body clear of display cut-outs that reach into the sheet. */
  insetContent?: boolean;
  contentContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

/**
 * How the stack finds its height: it measures each page and animates between their heights, takes the height of the
 * page on top, or fills its parent.
 */
export type StackMode = 'measured' | 'intrinsic' | 'fill';

export type StackTransition = {
  /** The path as it was when the top page last changed. */
  path: readonly string[];
  /** The page that is leaving. */
  outgoing: string | null;
  /** 1 for a push, -1 for a pop. */
  direction: 1 | -1;
};

export const topOf = (path: readonly string[]) => path.at(-1) ?? '';
