import type { ViewStyle } from 'react-native';
import { primitiveColors } from '../theme';

/** A card with a soft shadow and no border. */
export function paperSurface(backgroundColor: string, isStrong: boolean): ViewStyle {
  return {
    backgroundColor,
    borderWidth: 0,
    boxShadow: [{ offsetX: 0, offsetY: 2, blurRadius: 10, color: `${primitiveColors.ink}${isStrong ? '40' : '0D'}` }],
  };
}
