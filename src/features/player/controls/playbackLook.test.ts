/*
 * Checks which waits reach the controls, using a fake clock and a player whose status the tests
 * change by hand. Each report goes through the look's subscription, and each change shown is
 * recorded as a word, so the expected arrays also prove that nothing else was shown.
 */
import { createFakeClock } from '@/core/fakeClock';
import type { PlaybackStatus } from '@/playback/playbackStatus';
import { createPlaybackLook } from './playbackLook';

const PLAYING = { currentTime: 100, isLoaded: true, loading: false, playing: true } as PlaybackStatus;

/**
 * `status` is reassigned by `report`, and `readEpisodeValue` reads it afresh each time.
 * Subscribing to the look sets `tell`.
 */
function followPlayer(status: PlaybackStatus) {
  const clock = createFakeClock();
  let tell = () => {};
  const player = {
    readEpisodeValue: () => ({ status }),
    subscribe: (listener: () => void) => {
      tell = listener;
      return () => {};
    },
  };
  const look = createPlaybackLook(player, clock);
  const shown: string[] = [];
  look.subscribe(() => shown.push(look.read().loading ? 'loading' : look.read().playing ? 'playing' : 'paused'));
  return {
    clock,
    shown,
    report(change: Partial<PlaybackStatus>) {
      status = { ...status, ...change };
      tell();
    },
  };
}

/**
 * From 100 to 130 is more than one second, so the look takes this report for a seek.
 */
const moved = { currentTime: 130, loading: true, playing: false };

test('a quick seek changes no control', async () => {
  const player = followPlayer(PLAYING);
  player.report(moved);
  await player.clock.advance(150);
  player.report({ loading: false, playing: true });
  await player.clock.advance(1000);
  expect(player.shown).toEqual([]);
});

test('a slow seek shows the loading state', async () => {
  const player = followPlayer(PLAYING);
  player.report(moved);
  // The time no longer differs from the last report, so this is not a move by itself. The wait
  // already running must still go on and not be cut short.
  player.report({ currentTime: 130 });
  await player.clock.advance(200);
  player.report({ loading: false, playing: true });
  expect(player.shown).toEqual(['loading', 'playing']);
});

test('a press on play and a stalled audio show at once', () => {
  const player = followPlayer({ ...PLAYING, playing: false });
  // The time stays at 100, so this is no seek and is shown without advancing the clock.
  player.report({ loading: true });
  player.report({ loading: false, playing: true });
  player.report({ loading: true, playing: false });
  expect(player.shown).toEqual(['loading', 'playing', 'loading']);
});
