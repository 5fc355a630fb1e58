import { act, waitFor } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { Gesture, GestureDetector, State, type PanGesture } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { makeMutable } from 'react-native-reanimated';
import { renderInApp } from '../../../../test/renderInApp';
import { useScrollOverflowDismiss } from './useScrollOverflowDismiss';

const WINDOW_HEIGHT = 800;
const seekGesture = Gesture.Pan();

async function showPlayer({ scrolledBy = 0 } = {}) {
  const progress = makeMutable(1);
  const scrollOffset = makeMutable(scrolledBy);
  const onDismiss = jest.fn();
  function Player({ isOpen }: { isOpen: boolean }) {
    const { contentGesture, handleGesture } = useScrollOverflowDismiss({
      blockedByGesture: seekGesture,
      dismissDistance: 0.18 * WINDOW_HEIGHT,
      enabled: true,
      isOpen,
      onDismiss,
      progress,
      reduceMotion: false,
      scrollOffset,
      travelDistance: WINDOW_HEIGHT,
    });
    return (
      <View>
        <GestureDetector gesture={handleGesture}>
          <Text>header</Text>
        </GestureDetector>
        <GestureDetector gesture={contentGesture}>
          <Text>content</Text>
        </GestureDetector>
      </View>
    );
  }
  const view = await renderInApp(<Player isOpen />);
  return {
    progress,
    onDismiss,
    getPull: () => Math.round((1 - progress.get()) * WINDOW_HEIGHT),
    close: () => view.rerender(<Player isOpen={false} />),
  };
}

type Part = 'player-handle' | 'player-content';
const touch = (part: Part, ...events: Parameters<typeof fireGestureHandler<PanGesture>>[1] & object[]) =>
  act(async () => fireGestureHandler<PanGesture>(getByGestureTestId(part), events));
const begin = [
  { state: State.BEGAN, translationY: 0 },
  { state: State.ACTIVE, translationY: 0 },
] as const;

test('scrolled content goes back to its top before a drag moves the player, which then springs back', async () => {
  jest.spyOn(console, 'warn').mockImplementation(); // of the animation library: it cannot scroll here
  const player = await showPlayer({ scrolledBy: 300 });
  const pulls: number[] = [];
  player.progress.addListener(1, () => pulls.push(player.getPull()));
  await touch(
    'player-content',
    ...begin,
    { translationY: 250 },
    { translationY: 400 },
    { state: State.END, translationY: 400, velocityY: 0 },
  );
  expect(pulls[0]).toBe(100);
  await waitFor(() => expect(player.progress.get()).toBe(1));
  expect(player.onDismiss).not.toHaveBeenCalled();
});

test.each([
  ['slowly, a little too short', 140, 0, false],
  ['slowly, far enough', 150, 0, true],
  ['fast', 60, 901, true],
  ['far down, with a flick back up', 300, -901, false],
])('a player pulled by its header and let go %s', async (_, translationY, velocityY, closes) => {
  const player = await showPlayer();
  await touch('player-handle', ...begin, { translationY }, { state: State.END, translationY, velocityY });
  expect(player.onDismiss).toHaveBeenCalledTimes(closes ? 1 : 0);
  if (!closes) await waitFor(() => expect(player.progress.get()).toBe(1));
});

test('a finger takes hold of an opening player where it is', async () => {
  const player = await showPlayer();
  player.progress.set(0.5);
  await touch('player-handle', ...begin, { translationY: 8 });
  expect(player.getPull()).toBe(WINDOW_HEIGHT / 2 + 8);
});

test('a player that closes under the finger does not come back to it', async () => {
  const player = await showPlayer();
  await touch('player-handle', ...begin, { translationY: 40 });
  player.close();
  player.progress.set(0.2);
  await touch('player-handle', { state: State.ACTIVE, translationY: 45 });
  expect(player.progress.get()).toBeLessThanOrEqual(0.2);
  await touch('player-handle', ...begin, { translationY: 50 }, { state: State.END, translationY: 50, velocityY: 0 });
  await waitFor(() => expect(player.progress.get()).toBe(0));
});

test('a tap does not stop an opening player', async () => {
  const player = await showPlayer();
  player.progress.set(0.4);
  await touch('player-content', { state: State.BEGAN, translationY: 0 }, { state: State.FAILED, translationY: 0 });
  expect(player.progress.get()).toBe(0.4);
});
