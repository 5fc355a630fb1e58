import { screen } from '@testing-library/react-native';
import { getAnimatedStyle } from 'react-native-reanimated';

/** How many views on the screen have an animated opacity of their own. A placeholder has one for all its blocks. */
export const countFadingViews = (): number =>
  screen.UNSAFE_root.findAll(
    (node) => typeof node.type === 'string' && 'jestAnimatedStyle' in node.props && 'opacity' in getAnimatedStyle(node),
  ).length;
