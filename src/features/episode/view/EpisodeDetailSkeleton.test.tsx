import { screen } from '@testing-library/react-native';
import { getAnimatedStyle } from 'react-native-reanimated';
import { renderInApp } from '../../../../test/renderInApp';
import { EpisodeDetailSkeleton } from './EpisodeDetailSkeleton';

test('all blocks of the placeholder of an episode fade together', async () => {
  await renderInApp(<EpisodeDetailSkeleton />);
  const fading = screen.UNSAFE_root.findAll(
    (node) => typeof node.type === 'string' && 'jestAnimatedStyle' in node.props && 'opacity' in getAnimatedStyle(node),
  );
  expect(fading).toHaveLength(1);
});
