import { StyleSheet } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { useDrawingId } from './useDrawingId';

type LinearFadeProps = {
  color: string;
  /** Pairs of offset and opacity, from 0 to 1. */
  stops: readonly (readonly [offset: number, opacity: number])[];
  direction: 'down' | 'right';
  /** Prefix of the gradient's id. */
  idPrefix: string;
  idSuffix?: string;
};

/** Fills its parent with one colour of changing opacity. */
export function LinearFade({ color, stops, direction, idPrefix, idSuffix = '' }: LinearFadeProps) {
  const id = `${useDrawingId(idPrefix)}${idSuffix}`;
  return (
    <Svg height="100%" style={StyleSheet.absoluteFill} width="100%">
      <Defs>
        <LinearGradient
          id={id}
          x1="0"
          x2={direction === 'right' ? '1' : '0'}
          y1="0"
          y2={direction === 'down' ? '1' : '0'}
        >
          {stops.map(([offset, opacity]) => (
            <Stop key={offset} offset={offset} stopColor={color} stopOpacity={opacity} />
          ))}
        </LinearGradient>
      </Defs>
      <Rect fill={`url(#${id})`} height="100%" width="100%" />
    </Svg>
  );
}
