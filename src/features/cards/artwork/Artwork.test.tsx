/*
 * Renders covers and fires their load events by hand, so no test waits for a real picture. The
 * cases follow an address from failure to the next candidate, and the placeholder and badge that
 * depend on it.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { renderInApp } from '../../../../test/renderInApp';
import { Artwork } from './Artwork';
import { EpisodeArtwork } from './EpisodeArtwork';

const getPicture = () => screen.getByTestId('cover-image');
/**
 * The rendered picture holds its source as a list, so the address comes from the first entry.
 */
const getAddress = () => getPicture().props.source[0].uri;
const fail = () => fireEvent(getPicture(), 'error', { nativeEvent: { error: '' } });

test('tries one address after another and keeps the placeholder until a picture is on the screen', async () => {
  const onImageError = jest.fn();
  await renderInApp(
    <Artwork fallbackImageUrl="//a.test/2" imageUrl="http://a.test/1" onImageError={onImageError} testID="cover" />,
  );
  expect(getAddress()).toBe('https://a.test/1');
  fail();
  expect(getAddress()).toBe('https://a.test/2');
  expect(screen.getByTestId('cover-fallback-image')).toBeTruthy();
  fireEvent(getPicture(), 'display', {});
  expect(screen.queryByTestId('cover-fallback')).toBeNull();
  // Only the address that failed is reported, and in its https form, not as it was passed in.
  expect(onImageError.mock.calls).toEqual([['https://a.test/1']]);
});

test('a picture that was shown before needs no placeholder: its row may have moved in a list', async () => {
  const cover = <Artwork imageUrl="https://a.test/moved" testID="cover" />;
  const { unmount } = await renderInApp(cover);
  // The set of shown addresses outlives a test, so no earlier test may display this one.
  expect(screen.getByTestId('cover-fallback')).toBeTruthy();
  fireEvent(getPicture(), 'display', {});
  unmount();
  await renderInApp(cover);
  expect(screen.queryByTestId('cover-fallback')).toBeNull();
});

test('a late error of the old address does not affect the new picture', async () => {
  const view = await renderInApp(<Artwork imageUrl="https://a.test/old" testID="cover" />);
  // Keeps the old picture's handler, which still reports the old address after the rerender.
  const { onError } = getPicture().props;
  view.rerender(<Artwork imageUrl="https://a.test/new" testID="cover" />);
  act(() => void onError({ nativeEvent: { error: '' } }));
  expect(getAddress()).toBe('https://a.test/new');
});

test('tries failed addresses again once they come back', async () => {
  const view = await renderInApp(<Artwork imageUrl="https://a.test/1" testID="cover" />);
  fail();
  expect(screen.queryByTestId('cover-image')).toBeNull();
  // The null changes the list of candidates, and that clears the failures. The same address again
  // would stay failed.
  view.rerender(<Artwork imageUrl={null} testID="cover" />);
  view.rerender(<Artwork imageUrl="https://a.test/1" testID="cover" />);
  expect(getAddress()).toBe('https://a.test/1');
});

test('the podcast’s badge goes when its picture stands in for the episode’s', async () => {
  // An empty style is enough to ask for the badge. Without podcastBadgeStyle there would be none.
  await renderInApp(
    <EpisodeArtwork
      episodeImageUrl="https://a.test/episode"
      podcastBadgeStyle={{}}
      podcastBadgeTestID="badge"
      podcastImageUrl="https://a.test/podcast"
      testID="cover"
    />,
  );
  expect(screen.getByTestId('badge')).toBeTruthy();
  fail();
  expect(screen.queryByTestId('badge')).toBeNull();
  expect(getAddress()).toBe('https://a.test/podcast');
});
