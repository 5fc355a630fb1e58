import { spacing } from '../theme';
import { asLength, type SideInsets } from './length';

export const READABLE_CONTENT_MAX_WIDTH = 720;

/** The side inset that centres a column of reading text. */
export function getReadableContentInset(width: number): number {
  return Math.max(spacing.md, (asLength(width) - READABLE_CONTENT_MAX_WIDTH) / 2);
}

/** The same between side insets, which the paddings include. */
export function getReadableContentPadding(width: number, insets: SideInsets): SideInsets {
  const left = asLength(insets.left);
  const right = asLength(insets.right);
  const inset = getReadableContentInset(asLength(width) - left - right);
  return { left: left + inset, right: right + inset };
}

/** A point at a fraction of the content between the insets, as a fraction of the whole width. */
export function getContentRelativeFocusX(width: number, insets: SideInsets, fraction: number): number {
  const focus = asFraction(fraction);
  const left = asLength(insets.left);
  const content = Math.max(0, asLength(width) - left - asLength(insets.right));
  return content === 0 ? focus : asFraction((left + content * focus) / width);
}

function asFraction(value: number) {
  return Math.min(1, Math.max(0, value));
}
