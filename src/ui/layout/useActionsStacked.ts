import { useWindowDimensions } from 'react-native';
import { useTextScale } from '../textSize';
import { useWindowClass } from './environment';
import { PRIMARY_ACTIONS_STACK_FONT_SCALE } from './narrowForms';

/** In letters of the usual size. A phone of 360 points has less from a text size of 1.3 on. */
const STACK_MAX_WIDTH = 285;

/**
 * Whether two buttons stand one above the other, as on a phone with large text. On a tablet they do so only in a sheet,
 * which is as narrow there as on a phone.
 */
export function useActionsStacked({ inSheet = false } = {}): boolean {
  const { width } = useWindowDimensions();
  const fontScale = useTextScale();
  const isNarrow = useWindowClass() === 'compact' || inSheet;
  const isTight = fontScale >= PRIMARY_ACTIONS_STACK_FONT_SCALE || width / fontScale < STACK_MAX_WIDTH;
  return isNarrow && isTight;
}
