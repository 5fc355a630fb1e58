import { useWindowDimensions } from 'react-native';
import { useTextScale } from '../textSize';

/** In a turned phone, or with large text, fixed buttons leave little room for what scrolls above them. */
export function useIsLowWindow(): boolean {
  return useWindowDimensions().height < 420 * useTextScale();
}
