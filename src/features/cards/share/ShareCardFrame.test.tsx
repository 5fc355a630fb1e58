import { createRef } from 'react';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { View } from 'react-native';
import { renderInApp } from '../../../../test/renderInApp';
import { ShareCardFrame } from './ShareCardFrame';

jest.mock('expo-image', () => ({ Image: 'Wordmark' }));
jest.mock('expo-linear-gradient', () => ({ LinearGradient: 'LinearGradient' }));

afterEach(() => jest.useRealTimers());

async function showCard(coverUrl: string | null) {
  const onReadyChange = jest.fn();
  await renderInApp(
    <ShareCardFrame
      accessibilityLabel="A quote"
      coverUrl={coverUrl}
      episodeTitle="How Tides Keep Time"
      onReadyChange={onReadyChange}
      podcastName="Harbour Notes"
      qrValue="https://sonivex.example"
      ref={createRef<View>()}
      testID="card"
    >
      {null}
    </ShareCardFrame>,
  );
  const [mark] = screen.UNSAFE_getAllByProps({ testID: 'share-card-mark' });
  return {
    reports: () => onReadyChange.mock.calls.flat(),
    cover: () => screen.queryByTestId('share-card-cover'),
    settleMarks: () => {
      fireEvent(mark!, 'load');
      // One that fails doesn't hold the card up.
      fireEvent(screen.UNSAFE_getByType('Wordmark' as never), 'error');
    },
  };
}

test('a card without a cover waits for the marks alone', async () => {
  const card = await showCard(null);
  expect(card.reports()).toEqual([false]);
  card.settleMarks();
  expect(card.reports()).toEqual([false, true]);
});

test('a cover is waited for, and left out when it fails', async () => {
  const card = await showCard('https://covers.example/1.png');
  card.settleMarks();
  expect(card.reports()).toEqual([false]);
  fireEvent(card.cover()!, 'error');
  expect(card.reports()).toEqual([false, true]);
  expect(card.cover()).toBeNull();
});

test('a cover that never answers is left out after two seconds', async () => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'setImmediate', 'nextTick'] });
  const card = await showCard('https://covers.example/1.png');
  card.settleMarks();
  act(() => jest.advanceTimersByTime(1999));
  expect(card.reports()).toEqual([false]);
  act(() => jest.advanceTimersByTime(1));
  expect(card.reports()).toEqual([false, true]);
  expect(card.cover()).toBeNull();
});
