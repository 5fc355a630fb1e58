import { enlargeOnAndroid } from '../../src/platform/androidTextSizes';

/** The screen of an ordinary phone. The launch may change it. */
export const screen = { width: 412, height: 915, scale: 2.625, fontScale: 1, isDark: false };
export const insets = { top: 24, right: 0, bottom: 16, left: 0 };

export const getFrame = () => ({ x: 0, y: 0, width: screen.width, height: screen.height });
export const getPhysicalPixels = () => ({
  width: screen.width * screen.scale,
  height: screen.height * screen.scale,
  scale: screen.scale,
  fontScale: screen.fontScale,
  densityDpi: 160 * screen.scale,
});

/** A text size in points, at the size that the listener has chosen in the phone's settings. */
export const toTextPoints = (size: number): number => enlargeOnAndroid(size, screen.fontScale);
