import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/** Draws a view into a temporary PNG file in the screen's resolution. Resolves with its address. */
export function captureView(view: RefObject<View | null>, fileName: string): Promise<string> {
  return captureRef(view, { fileName, format: 'png', result: 'tmpfile' });
}
