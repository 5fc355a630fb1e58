import type { ReadImageColors } from './imageColors.types';
import { browserUrl } from './web/fileStore';
import { findImageColors } from './web/findImageColors';

/** Pictures are scaled to this width and height before they are read. */
const SIZE = 48;

/** Replaces the package in the browser, where it counts colours wrongly. */
export const readImageColors: ReadImageColors = async (address) => findImageColors(await readPixels(address));

async function readPixels(address: string): Promise<Uint8ClampedArray> {
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  picture.src = browserUrl(address); // a download's cover is a file
  await picture.decode();
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = SIZE;
  const context = canvas.getContext('2d')!;
  context.drawImage(picture, 0, 0, SIZE, SIZE);
  return context.getImageData(0, 0, SIZE, SIZE).data;
}
