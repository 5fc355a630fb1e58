import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/** Draws a view into a temporary PNG file, as fine as the screen, and gives its address. */
export function captureView(view: RefObject<View | null>, fileName: string): Promise<string> {
  return captureRef(view, { fileName, format: 'png', result: 'tmpfile' });
}
