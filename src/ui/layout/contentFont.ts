import type { WindowClass } from './windowClass';

/** Base size of reading text. */
const CONTENT_FONT_BASE_SIZES = {
  native: { regular: 17, expanded: 19 },
  web: { regular: 16, expanded: 18 },
} as const;

/** The size that counts as scale 1. */
const CONTENT_FONT_REFERENCE_SIZE = 17;

type FontPlatform = keyof typeof CONTENT_FONT_BASE_SIZES;

function getContentFontBaseSize(windowClass: WindowClass, platform: FontPlatform): number {
  return CONTENT_FONT_BASE_SIZES[platform][windowClass === 'expanded' ? 'expanded' : 'regular'];
}

export function getWindowContentFontScale(windowClass: WindowClass, platform: FontPlatform): number {
  return getContentFontBaseSize(windowClass, platform) / CONTENT_FONT_REFERENCE_SIZE;
}
