import type { ImageColors, ReadImageColors } from './imageColors.types';
import { browserUrl } from './web/fileStore';

/** Pictures are scaled to this width and height before they are read. */
const SIZE = 48;
/** Nearly black and nearly white pixels are ignored. */
const [DARKEST, LIGHTEST] = [0.05, 0.95];

type Swatch = { count: number; red: number; green: number; blue: number };

/** Replaces the package in the browser, where it counts colours wrongly. */
export const readImageColors: ReadImageColors = async (address) => {
  const swatches = collectSwatches(await readPixels(address)).sort((one, other) => other.count - one.count);
  const find = (isVibrant: boolean, lightest: number) => {
    const fits = (swatch: Swatch) => {
      const { saturation, lightness } = describe(swatch);
      return saturation >= 0.35 === isVibrant && lightness <= lightest && lightness >= (lightest < 0.5 ? 0 : 0.3);
    };
    return toHex(swatches.find(fits));
  };
  return {
    dominant: toHex(swatches[0]),
    vibrant: find(true, 0.7),
    darkVibrant: find(true, 0.45),
    muted: find(false, 0.7),
    darkMuted: find(false, 0.45),
  } satisfies ImageColors;
};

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

/** Groups the pixels by the first three bits of each channel. */
function collectSwatches(pixels: Uint8ClampedArray): Swatch[] {
  const swatches = new Map<number, Swatch>();
  for (let at = 0; at < pixels.length; at += 4) {
    const [red = 0, green = 0, blue = 0, alpha = 0] = pixels.subarray(at, at + 4);
    const { lightness } = describe({ count: 1, red, green, blue });
    if (alpha < 128 || lightness < DARKEST || lightness > LIGHTEST) continue;
    const key = ((red >> 5) << 6) | ((green >> 5) << 3) | (blue >> 5);
    const swatch = swatches.get(key) ?? { count: 0, red: 0, green: 0, blue: 0 };
    swatches.set(key, {
      count: swatch.count + 1,
      red: swatch.red + red,
      green: swatch.green + green,
      blue: swatch.blue + blue,
    });
  }
  return [...swatches.values()];
}

function describe({ count, red, green, blue }: Swatch) {
  const channels = [red, green, blue].map((sum) => sum / count / 255);
  const [max, min] = [Math.max(...channels), Math.min(...channels)];
  const lightness = (max + min) / 2;
  return { lightness, saturation: max === min ? 0 : (max - min) / (1 - Math.abs(2 * lightness - 1)) };
}

function toHex(swatch: Swatch | undefined): string {
  if (!swatch) return '#000000';
  const { count, red, green, blue } = swatch;
  const digits = [red, green, blue].map((sum) =>
    Math.round(sum / count)
      .toString(16)
      .padStart(2, '0'),
  );
  return `#${digits.join('').toUpperCase()}`;
}
