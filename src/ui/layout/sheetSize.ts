import { spacing } from '../theme';
import { asLength, type SideInsets, type VerticalInsets } from './length';

const WIDE_SHEET_MIN_WINDOW_WIDTH = 700;
const WIDE_SHEET_MARGIN = spacing.lg;
/** Widest content of a wide sheet, by the width it asks for. */
export const WIDE_SHEET_MAX_WIDTHS = { regular: 420, medium: 560, large: 680, xlarge: 880 } as const;
export type WideSheetWidth = keyof typeof WIDE_SHEET_MAX_WIDTHS;
const WIDE_FULL_HEIGHT_SHEET_MAX_HEIGHT = 900;
/** One stop: the whole available height. */
export const FULL_HEIGHT_SHEET_DETENTS = [1];

const CLIP_REVIEW_SPLIT_MIN_WIDTH = 820;

/** Points, or a share of the window's height. */
export type SheetHeight = number | `${number}%`;

/** How high a sheet may be that leaves `reserved` points of the window free. */
export function getSheetHeightLimit(maxHeight: SheetHeight, windowHeight: number, reserved: number): number {
  const wanted = typeof maxHeight === 'number' ? maxHeight : (windowHeight * parseFloat(maxHeight)) / 100;
  return Math.max(0, Math.min(wanted, windowHeight - reserved));
}

export function isWideSheet(windowWidth: number): boolean {
  return windowWidth >= WIDE_SHEET_MIN_WINDOW_WIDTH;
}

function getWideSheetMaxHeight(windowHeight: number, insets: VerticalInsets): number {
  return Math.max(0, windowHeight - insets.top - insets.bottom - 2 * WIDE_SHEET_MARGIN);
}

export function getWideFullHeightSheetHeight(windowHeight: number, insets: VerticalInsets): number {
  return Math.min(WIDE_FULL_HEIGHT_SHEET_MAX_HEIGHT, getWideSheetMaxHeight(windowHeight, insets));
}

/** The part of the window's side insets that reaches into the sheet. A sheet away from an edge needs no inset there. */
export function getNativeSheetSideInsets(
  windowInsets: SideInsets,
  sheet: { x: number; width: number } | null,
  windowWidth: number,
): SideInsets {
  const left = asLength(windowInsets.left);
  const right = asLength(windowInsets.right);
  if (!sheet || sheet.width <= 0 || windowWidth <= 0) return { left, right };
  return {
    left: Math.max(0, left - asLength(sheet.x)),
    right: Math.max(0, right - asLength(windowWidth - sheet.x - sheet.width)),
  };
}

/** Whether a clip review puts its second column beside the first. */
export function clipReviewSplits(windowWidth: number, wantsSecondColumn: boolean): boolean {
  return wantsSecondColumn && windowWidth >= CLIP_REVIEW_SPLIT_MIN_WIDTH;
}
