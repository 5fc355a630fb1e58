/*
 * Draws the mark as vector paths in a box of 24 by 24 units, scaled to `size`. It is either one
 * path in the given colour or four paths in fixed colours.
 */
import Svg, { Path } from 'react-native-svg';
import type { BrandIconProps } from './brandIcon';

/**
 * The whole mark is a single path, so one `fill` colours all of it.
 */
const MARK =
  'M12.48 10.92v3.28h7.84c-.24 1.84-.853 3.187-1.787 4.133-1.147 1.147-2.933 2.4-6.053 2.4-4.827 0-8.6-3.893-8.6-8.72s3.773-8.72 8.6-8.72c2.6 0 4.507 1.027 5.907 2.347l2.307-2.307C18.747 1.44 16.133 0 12.48 0 5.867 0 .307 5.387.307 12s5.56 12 12.173 12c3.573 0 6.267-1.173 8.373-3.36 2.16-2.16 2.84-5.213 2.84-7.667 0-.76-.053-1.467-.173-2.053H12.48z';

/**
 * Each key is the fill of its path and also its React key. Two parts in the same colour would
 * therefore not fit into this table.
 */
const COLOURED_PARTS = {
  '#4285F4':
    'M22.56 12.25c0-.78-.07-1.53-.2-2.25H12v4.26h5.92c-.26 1.37-1.04 2.53-2.21 3.31v2.77h3.57c2.08-1.92 3.28-4.74 3.28-8.09z',
  '#34A853':
    'M12 23c2.97 0 5.46-.98 7.28-2.66l-3.57-2.77c-.98.66-2.23 1.06-3.71 1.06-2.86 0-5.29-1.93-6.16-4.53H2.18v2.84C3.99 20.53 7.7 23 12 23z',
  '#FBBC05':
    'M5.84 14.09c-.22-.66-.35-1.36-.35-2.09s.13-1.43.35-2.09V7.07H2.18C1.43 8.55 1 10.22 1 12s.43 3.45 1.18 4.93l2.85-2.22.81-.62z',
  '#EA4335':
    'M12 5.38c1.62 0 3.06.56 4.21 1.64l3.15-3.15C17.45 2.09 14.97 1 12 1 7.7 1 3.99 3.47 2.18 7.07l3.66 2.84c.87-2.6 3.3-4.53 6.16-4.53z',
};

/** One colour. With `multicolor`, the four colours of the company. */
export function GoogleIcon({
  color = 'currentColor',
  size = 24,
  multicolor = false,
}: BrandIconProps & { multicolor?: boolean }) {
  // With `multicolor` the `color` is ignored, because the parts bring their own.
  return (
    <Svg height={size} viewBox="0 0 24 24" width={size}>
      {multicolor ? (
        Object.entries(COLOURED_PARTS).map(([fill, part]) => <Path d={part} fill={fill} key={fill} />)
      ) : (
        <Path d={MARK} fill={color} />
      )}
    </Svg>
  );
}
