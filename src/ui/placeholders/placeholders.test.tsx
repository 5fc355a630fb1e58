/*
 * Renders whole placeholders to check what a single block cannot show: that they fade as one, and
 * that loading is announced even without rows.
 */
import { screen } from '@testing-library/react-native';
import { getAnimatedStyle } from 'react-native-reanimated';
import { renderInApp } from '../../../test/renderInApp';
import { EpisodeDetailSkeleton } from './EpisodeDetailSkeleton';
import { HomeFeedSkeleton } from './HomeFeedSkeleton';
import { LibraryListSkeleton } from './LibraryListSkeleton';

test.each([
  ['Home', <HomeFeedSkeleton key="home" />],
  ['an episode', <EpisodeDetailSkeleton key="episode" />],
])('all blocks of the placeholder of %s fade together', async (_page, placeholder) => {
  await renderInApp(placeholder);
  // Only native nodes have a string as their type. Without that check a component and the view it
  // renders could both count.
  const fading = screen.UNSAFE_root.findAll(
    (node) => typeof node.type === 'string' && 'jestAnimatedStyle' in node.props && 'opacity' in getAnimatedStyle(node),
  );
  // Several animated nodes could drift out of step.
  expect(fading).toHaveLength(1);
});

test('a list without rows still says that it loads', async () => {
  await renderInApp(<LibraryListSkeleton count={0} />);
  expect(screen.getByRole('progressbar', { name: 'Loading…' })).toBeTruthy();
});
