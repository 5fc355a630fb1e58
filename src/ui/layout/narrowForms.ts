import type { ViewStyle } from 'react-native';
import { getWidthInEms } from '../evenLabels';
import { asLength } from './length';
import type { WindowClass } from './windowClass';

/** Below this window width segmented controls and export rows take their narrow forms. */
export const SEGMENTED_CONTROL_STACK_MAX_WIDTH = 700;
const EXPORT_COMPACT_STACK_FONT_SCALE = 1.45;
const EXPORT_SEGMENTED_STACK_FONT_SCALE = 1.8;

const COLLECTIONS_TWO_COLUMN_MIN_WIDTH = 640;
const COLLECTIONS_THREE_COLUMN_MIN_WIDTH = 960;

const WIDE_PRIMARY_ACTION_MIN_WIDTH = 160;
const WIDE_PRIMARY_ACTION_MAX_WIDTH = 280;

export function getCollectionGridColumns(width: number): number {
  const available = asLength(width);
  if (available >= COLLECTIONS_THREE_COLUMN_MIN_WIDTH) return 3;
  return available >= COLLECTIONS_TWO_COLUMN_MIN_WIDTH ? 2 : 1;
}

export function shouldStackExportOptionRow(windowWidth: number, fontScale: number): boolean {
  return windowWidth < SEGMENTED_CONTROL_STACK_MAX_WIDTH && fontScale >= EXPORT_COMPACT_STACK_FONT_SCALE;
}

export function shouldStackExportSegmented(windowWidth: number, fontScale: number): boolean {
  return windowWidth < SEGMENTED_CONTROL_STACK_MAX_WIDTH && fontScale >= EXPORT_SEGMENTED_STACK_FONT_SCALE;
}

export function getExportFileGridColumns(windowWidth: number, fontScale: number): number {
  return shouldStackExportOptionRow(windowWidth, fontScale) ? 2 : 3;
}

export function getTranslationAddGridColumns(windowWidth: number, fontScale: number): number {
  return shouldStackExportOptionRow(windowWidth, fontScale) ? 1 : 2;
}

/** From this text size on, two buttons beside each other on a phone would break their words. */
export const PRIMARY_ACTIONS_STACK_FONT_SCALE = 1.4;

/** Primary actions share a row equally on a phone, and keep a button's width where there is more room. */
export function getPrimaryActionLayout(windowClass: WindowClass, growth = 1): ViewStyle {
  if (windowClass === 'compact') {
    return { flexBasis: 0, flexGrow: growth, flexShrink: 1, maxWidth: '100%', minWidth: 0 };
  }
  return {
    flexBasis: 'auto',
    flexGrow: 0,
    flexShrink: 1,
    maxWidth: WIDE_PRIMARY_ACTION_MAX_WIDTH,
    minWidth: WIDE_PRIMARY_ACTION_MIN_WIDTH,
  };
}

const TIGHT_PADDING = 8;
/** With the gap beside it. */
const ICON_WIDTH = 23;

/**
 * Buttons in one row of a phone share it by the length of their labels. So a long label stays on one line, and where the
 * row is too narrow for them, all get smaller alike.
 */
export const shareRowByLabel = (label: string, hasIcon = true): ViewStyle => ({
  flexBasis: 2 * TIGHT_PADDING + (hasIcon ? ICON_WIDTH : 0),
  flexGrow: getWidthInEms(label),
  paddingHorizontal: TIGHT_PADDING,
});
