import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { State, type PanGesture } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { makeMutable } from 'react-native-reanimated';
import { renderInApp } from '../../../../test/renderInApp';
import { PlaybackSeekBar } from './PlaybackSeekBar';
import { usePlaybackSeek, type PlaybackSeekState } from './usePlaybackSeek';

const DURATION = 1000;

/** A bar of 300 points that begins 20 points from the window's left edge. */
async function showBar({ disabled = false } = {}) {
  const currentTime = makeMutable(100);
  const seeks: { time: number; fail: () => void }[] = [];
  const seekTo = (time: number) =>
    new Promise<void>((_, reject) => seeks.push({ time, fail: () => reject(new Error('lost')) }));
  const seekBy = jest.fn(async () => {});
  let seek!: PlaybackSeekState;
  let renders = 0;
  function Bar(props: { disabled: boolean }) {
    renders++;
    seek = usePlaybackSeek({ ...props, currentTime, duration: DURATION, seekBy, seekTo });
    return <PlaybackSeekBar seek={seek} testID="bar" />;
  }
  const view = await renderInApp(<Bar disabled={disabled} />);
  fireEvent(screen.getByTestId('bar'), 'layout', { nativeEvent: { layout: { width: 300 } } });
  return {
    currentTime,
    seekBy,
    seeks,
    getPreview: () => seek.preview.get(),
    countRenders: () => renders,
    load: () => view.rerender(<Bar disabled />),
  };
}

const at = (second: number) => ({ absoluteX: 20 + (second / DURATION) * 300, x: (second / DURATION) * 300 });
const touch = (...events: Parameters<typeof fireGestureHandler<PanGesture>>[1] & object[]) =>
  act(async () => fireGestureHandler<PanGesture>(getByGestureTestId('playback-seek'), events));
const drag = (from: number, to: number) =>
  touch({ state: State.BEGAN, ...at(from) }, { state: State.ACTIVE, ...at(from) }, at(to), {
    state: State.END,
    ...at(to),
  });

test('a drag renders nothing, and its end is shown until the player has arrived', async () => {
  const bar = await showBar();
  const before = bar.countRenders();
  await drag(300, 600);
  expect(bar.countRenders()).toBe(before);
  expect(bar.seeks.map(({ time }) => time)).toEqual([600]);

  bar.currentTime.set(598);
  await act(async () => {});
  expect(bar.getPreview()).toBe(600);
  bar.currentTime.set(598.1);
  await waitFor(() => expect(bar.getPreview()).toBeNull());
});

test.each([
  ['left', -200, 0],
  ['right', 1400, DURATION],
])('a finger past the %s end points at that end', async (_, finger, end) => {
  const bar = await showBar();
  await drag(500, finger);
  expect(bar.seeks[0]!.time).toBe(end);
});

test('a seek that fails brings the current time back, unless another drag has begun', async () => {
  const bar = await showBar();
  await drag(300, 600);
  await act(async () => bar.seeks[0]!.fail());
  expect(bar.getPreview()).toBeNull();

  await drag(300, 700);
  await drag(700, 800);
  await act(async () => bar.seeks[1]!.fail());
  expect(bar.getPreview()).toBe(800);
});

test('a drag ends when the player begins to load', async () => {
  const bar = await showBar();
  await drag(300, 600);
  bar.load();
  expect(bar.getPreview()).toBeNull();
  fireEvent(screen.getByTestId('bar'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  expect(bar.seekBy).not.toHaveBeenCalled();
});

test('a screen reader steps half a minute on and a quarter back', async () => {
  const bar = await showBar();
  for (const actionName of ['increment', 'decrement', 'activate'])
    fireEvent(screen.getByTestId('bar'), 'accessibilityAction', { nativeEvent: { actionName } });
  expect(bar.seekBy.mock.calls).toEqual([[30], [-15]]);
});
