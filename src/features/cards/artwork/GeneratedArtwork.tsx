/*
 * Draws a name as an SVG picture, either a face or a pattern. The outer component sets the frame
 * and what a screen reader says, then hands only the name to one of two inner components. These
 * get colours, offsets and angles from createBeam or createBauhaus and only place them, so the
 * same name leads to the same drawing at any size.
 */
import { memo } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Circle, G, Line, Path, Rect } from 'react-native-svg';
import { radii } from '@/ui/theme';
import { BAUHAUS_SIZE, createBauhaus, type BauhausShape } from './bauhaus';
import { BEAM_SIZE, createBeam } from './beam';

type GeneratedArtworkProps = {
  /**
   * May be empty: it hashes to 0 and still gives a full drawing.
   */
  name: string;
  /** "beam" is a face, "bauhaus" a pattern of flat shapes. */
  variant: 'beam' | 'bauhaus';
  /**
   * Has to give the frame its size, since the drawing fills 100% of it.
   */
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  testID?: string;
};

/** A picture made of a name: the same name gets the same picture everywhere. */
export const GeneratedArtwork = memo(function GeneratedArtwork(props: GeneratedArtworkProps) {
  const { name, variant, style, accessibilityLabel, testID } = props;
  const isFace = variant === 'beam';
  return (
    <View
      accessibilityLabel={accessibilityLabel}
      accessibilityRole={accessibilityLabel ? 'image' : undefined}
      accessible={Boolean(accessibilityLabel)}
      style={[styles.frame, isFace && styles.round, style]}
      testID={testID}
    >
      {isFace ? <BeamArtwork name={name} /> : <BauhausArtwork name={name} />}
    </View>
  );
});

/**
 * Takes the name alone, so a new style on the frame doesn't compute the face again. Eyes and mouth
 * share one group and move and turn together. In a transform the last step applies first: the
 * wrapper is scaled, then turned about the middle, then moved.
 */
const BeamArtwork = memo(function BeamArtwork({ name }: { name: string }) {
  const { background, wrapper, face, mouth } = createBeam(name);
  const middle = BEAM_SIZE / 2;
  const eye = { fill: face.color, height: 2, rx: 1, width: 1.5, y: 14 };
  return (
    <Svg height="100%" viewBox={`0 0 ${BEAM_SIZE} ${BEAM_SIZE}`} width="100%">
      <Rect fill={background} height={BEAM_SIZE} width={BEAM_SIZE} />
      <Rect
        fill={wrapper.color}
        height={BEAM_SIZE}
        rx={wrapper.radius}
        transform={`translate(${wrapper.x} ${wrapper.y}) rotate(${wrapper.rotation} ${middle} ${middle}) scale(${wrapper.scale})`}
        width={BEAM_SIZE}
      />
      <G transform={`translate(${face.x} ${face.y}) rotate(${face.rotation} ${middle} ${middle})`}>
        {mouth.isOpen ? (
          <Path d={mouth.path} fill={face.color} />
        ) : (
          <Path d={mouth.path} fill="none" stroke={face.color} strokeLinecap="round" />
        )}
        <Rect {...eye} x={face.leftEye} />
        <Rect {...eye} x={face.rightEye} />
      </G>
    </Svg>
  );
});

const BauhausArtwork = memo(function BauhausArtwork({ name }: { name: string }) {
  const { ground, bar, circle, line } = createBauhaus(name);
  const middle = BAUHAUS_SIZE / 2;
  const move = ({ x, y }: BauhausShape) => `translate(${x} ${y})`;
  // The turn is about the middle of the square and comes before the move. For "ab" the bar turns
  // by 90 degrees and moves by 6 and -6, so it stands upright from x 46 to 56.
  const moveTurned = (shape: BauhausShape) => `${move(shape)} rotate(${shape.rotation} ${middle} ${middle})`;
  return (
    <Svg height="100%" viewBox={`0 0 ${BAUHAUS_SIZE} ${BAUHAUS_SIZE}`} width="100%">
      <Rect fill={ground.color} height={BAUHAUS_SIZE} width={BAUHAUS_SIZE} />
      <Rect
        fill={bar.color}
        height={bar.isSquare ? BAUHAUS_SIZE : 10}
        transform={moveTurned(bar)}
        width={BAUHAUS_SIZE}
        x={10}
        y={30}
      />
      <Circle cx={middle} cy={middle} fill={circle.color} r={16} transform={move(circle)} />
      <Line
        stroke={line.color}
        strokeWidth={2}
        transform={moveTurned(line)}
        x1={0}
        x2={BAUHAUS_SIZE}
        y1={middle}
        y2={middle}
      />
    </Svg>
  );
});

/**
 * The frame cuts off shapes that are moved or turned past its edge.
 */
const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  round: { borderRadius: radii.pill },
});
