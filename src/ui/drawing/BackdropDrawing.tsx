import { useState, type ReactNode } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';
import Svg from 'react-native-svg';

type BackdropDrawingProps = {
  /** Draws the content. `width` is 0 before the first layout. */
  children: ReactNode | ((width: number) => ReactNode);
  /** A new value creates the drawing again, as a new size does. */
  version?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/**
 * A coloured background that fills its parent. Android keeps the gradients of the first size, so a new size creates
 * the drawing again.
 */
export function BackdropDrawing({ children, version = '', style, testID }: BackdropDrawingProps) {
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setSize((known) =>
      known.width === layout.width && known.height === layout.height
        ? known
        : { width: layout.width, height: layout.height },
    );
  return (
    <View aria-hidden onLayout={measure} style={[styles.fill, style]} testID={testID}>
      <Svg height="100%" key={`${width} ${height} ${version}`} width="100%">
        {typeof children === 'function' ? children(width) : children}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
});
