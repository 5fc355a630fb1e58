import Svg, { Path } from 'react-native-svg';

type DotIconProps = { color?: string; size?: number };

/** Draws dots with one path of lines without length. The icon library draws each as a circle: up to six views a row. */
const createDotIcon = (path: string) =>
  function DotIcon({ color, size = 24 }: DotIconProps) {
    return (
      <Svg height={size} viewBox="0 0 24 24" width={size}>
        <Path d={path} stroke={color} strokeLinecap="round" strokeWidth={4} />
      </Svg>
    );
  };

/** The handle of a row that can be dragged. */
export const GripIcon = createDotIcon('M9 5h0M9 12h0M9 19h0M15 5h0M15 12h0M15 19h0');
/** More actions. */
export const EllipsisIcon = createDotIcon('M5 12h0M12 12h0M19 12h0');
