import { useState } from 'react';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { State, type PanGesture } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import type { PlaybackMediaType } from '@/playback/playbackItem';
import { renderInApp } from '../../../../test/renderInApp';
import { PlaybackSpeedSheet } from './PlaybackSpeedSheet';

/** The sheet over a player that takes every rate; gives what it was sent. */
async function open(startRate: number, mediaType: PlaybackMediaType = 'audio') {
  const sent: number[] = [];
  function Player() {
    const [rate, setRate] = useState(startRate);
    const change = (next: number) => {
      sent.push(next);
      setRate(next);
    };
    return <PlaybackSpeedSheet mediaType={mediaType} onChange={change} onClose={() => {}} rate={rate} visible />;
  }
  await renderInApp(<Player />);
  return sent;
}

/** Lets time pass as on a phone, where the sheet is drawn between two steps. */
async function pass(ms: number) {
  for (let passed = 0; passed < ms; passed += 10) await act(() => jest.advanceTimersByTimeAsync(10));
}

const button = (name: string) => screen.getByRole('button', { name });

test('a held button steps until the finger leaves, and the release adds none', async () => {
  const sent = await open(1);
  jest.useFakeTimers();
  fireEvent(button('Faster'), 'pressIn');
  await pass(1000);
  fireEvent(button('Faster'), 'pressOut');
  fireEvent.press(button('Faster'));
  await pass(1000);
  jest.useRealTimers();
  expect(sent).toEqual([1.1, 1.2, 1.3, 1.4, 1.5, 1.6, 1.7]);

  fireEvent(button('Slower'), 'pressIn');
  fireEvent(button('Slower'), 'pressOut');
  fireEvent.press(button('Slower'));
  expect(sent.at(-1)).toBe(1.6);
});

test('the current rate is not sent again', async () => {
  const sent = await open(3, 'youtube');
  expect(screen.getByTestId('playback-speed-value')).toHaveTextContent('2.0×');
  expect(screen.getByText('YouTube plays at up to 2×.')).toBeTruthy();
  expect(screen.getAllByRole('radio')).toHaveLength(6);
  fireEvent.press(button('Faster'));
  fireEvent.press(screen.getByRole('radio', { name: '2.0×' }));
  expect(sent).toEqual([]);
  fireEvent.press(screen.getByRole('radio', { name: '1.2×' }));
  expect(sent).toEqual([1.2]);
});

test('a flung ruler settles on a tick and sends it once', async () => {
  const sent = await open(1);
  await act(async () =>
    fireGestureHandler<PanGesture>(getByGestureTestId('speed-ruler'), [
      { state: State.BEGAN, translationX: 0 },
      { state: State.ACTIVE, translationX: 0 },
      { translationX: -30 },
      { translationX: -60 },
      { state: State.END, translationX: -60, velocityX: -500 },
    ]),
  );
  await waitFor(() => expect(sent).toEqual([2]));
  expect(screen.getByTestId('playback-speed-value')).toHaveTextContent('2.0×');
});
