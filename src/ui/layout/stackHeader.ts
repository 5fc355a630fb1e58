import { spacing } from '../theme';
import { asLength } from './length';
import type { WindowClass } from './windowClass';

const ANDROID_STACK_HEADER_CONTENT_HEIGHT = 56;
const IOS_STACK_HEADER_CONTENT_HEIGHT = 44;

export function getStackHeaderContentHeight(platform: string, windowClass: WindowClass): number {
  if (platform !== 'ios') return ANDROID_STACK_HEADER_CONTENT_HEIGHT;
  return windowClass === 'compact' ? IOS_STACK_HEADER_CONTENT_HEIGHT : 48;
}

export function getNavBarHorizontalInset(platform: string, windowClass: WindowClass): number {
  return platform === 'ios' && windowClass !== 'compact' ? 20 : spacing.md;
}

/** Where the native stack header ends, counted from the top of the window. */
export function getNativeHeaderBottom(platform: string, topInset: number, measuredHeight: number | null): number {
  const top = asLength(topInset);
  if (platform !== 'ios') return top + ANDROID_STACK_HEADER_CONTENT_HEIGHT;
  const expected = top + IOS_STACK_HEADER_CONTENT_HEIGHT;
  if (measuredHeight === null) return expected;
  const measured = asLength(measuredHeight);
  // The measured height takes in 10 points that lie below the header's visible edge.
  return measured > 0 && measured <= top ? measured - 10 : Math.max(expected, measured - 10);
}
