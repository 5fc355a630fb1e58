import { useWindowDimensions } from 'react-native';

/** In a turned phone, or with large text, fixed buttons leave little room for what scrolls above them. */
export function useIsLowWindow(): boolean {
  const { fontScale, height } = useWindowDimensions();
  return height < 420 * fontScale;
}
