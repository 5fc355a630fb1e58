import type { ReactNode } from 'react';
import type { SharedValue } from 'react-native-reanimated';

export type FadingLineProps = {
  /** Points over which the line fades in at its start. 0 shows the start sharply. At its end it always fades. */
  startFade: SharedValue<number>;
  children: ReactNode;
};

/** The points over which a line fades at its end. */
export const LINE_FADE = 16;
