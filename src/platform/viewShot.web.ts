/*
 * Draws a view's DOM element as a picture, writes its bytes to a cache file with the time in its
 * name, and returns the address.
 */
import type { RefObject } from 'react';
import type { View } from 'react-native';
import { File, Paths } from 'expo-file-system';
import { drawElement } from './web/drawElement';

export async function captureView(view: RefObject<View | null>, fileName: string): Promise<string> {
  const picture = await drawElement(view.current as unknown as HTMLElement);
  const file = new File(Paths.cache, `${fileName}-${Date.now()}.png`);
  file.write(new Uint8Array(await picture.arrayBuffer()));
  return file.uri;
}
