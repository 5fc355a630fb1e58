import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

type LinearFadeProps = {
  /** Six digits, such as `background` and `card` of the palette. */
  color: string;
  /** Pairs of offset and opacity, from 0 to 1. */
  stops: readonly (readonly [offset: number, opacity: number])[];
  direction: 'down' | 'right';
};

/** Where something scrolls on before its start or after its end. */
export const fadeOut = [
  [0, 1],
  [1, 0],
] as const;
export const fadeIn = [
  [0, 0],
  [1, 1],
] as const;

const toHex = (opacity: number) =>
  Math.round(255 * opacity)
    .toString(16)
    .padStart(2, '0');

/** Fills its parent with one colour of changing opacity, also after the phone was turned. */
export function LinearFade({ color, stops, direction }: LinearFadeProps) {
  return (
    <LinearGradient
      colors={stops.map(([, opacity]) => `${color}${toHex(opacity)}`) as [string, string]}
      end={direction === 'right' ? { x: 1, y: 0 } : { x: 0, y: 1 }}
      locations={stops.map(([offset]) => offset) as [number, number]}
      start={{ x: 0, y: 0 }}
      style={StyleSheet.absoluteFill}
    />
  );
}
