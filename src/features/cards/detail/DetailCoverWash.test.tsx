import { act, fireEvent, screen } from '@testing-library/react-native';
import { renderInApp } from '../../../../test/renderInApp';
import { DetailCoverWash } from './DetailCoverWash';

afterEach(() => jest.useRealTimers());

const isFading = () => screen.queryByTestId('detail-cover-wash-previous') !== null;

test("a cover's colour fades in over the one before, which goes once the latest has arrived", async () => {
  const { rerender } = await renderInApp(<DetailCoverWash artworkColor={null} tone="podcast" />);
  jest.useFakeTimers();
  expect(isFading()).toBe(false);

  rerender(<DetailCoverWash artworkColor="#2F6F8F" tone="podcast" />);
  expect(isFading()).toBe(true);
  act(() => jest.advanceTimersByTime(300));
  rerender(<DetailCoverWash artworkColor="#C2410C" tone="podcast" />);
  act(() => jest.advanceTimersByTime(300));
  expect(isFading()).toBe(true);
  act(() => jest.advanceTimersByTime(100));
  expect(isFading()).toBe(false);

  // Another kind of page changes at once.
  rerender(<DetailCoverWash artworkColor="#2F6F8F" tone="episode" />);
  expect(isFading()).toBe(false);
});

test('rings wait for the size that they stand in', async () => {
  await renderInApp(<DetailCoverWash artworkColor={null} tone="podcast" />);
  const rings = () => screen.UNSAFE_queryAllByProps({ strokeDasharray: '3 5' }).length;
  expect(rings()).toBe(0);
  fireEvent(screen.getByTestId('detail-cover-wash'), 'layout', {
    nativeEvent: { layout: { width: 390, height: 300 } },
  });
  expect(rings()).toBeGreaterThan(0);
});
