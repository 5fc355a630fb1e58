/*
 * Checks how `readAudioDuration` ends for files that load at once, later, wrongly or not at all.
 * `openPhone` supplies a fake player and a fake clock, so the time limit passes without a real
 * wait. Each case also checks that the player, its listener and the timer are gone.
 */
import { createFakeClock } from '@/core/fakeClock';
import type { AudioPlayerStatus, PhoneAudioPlayer } from '@/platform/audio.types';
import { readAudioDuration } from './audioDuration';
import { getUploadErrorKey } from './uploadFile';

type Status = Partial<AudioPlayerStatus>;

/** A player that has `first` as its status at once, and reports `later` after a second. */
function openPhone(first: Status, later?: Status) {
  const clock = createFakeClock();
  const listeners = new Set<(status: AudioPlayerStatus) => void>();
  const player = {
    addListener(_name: string, listener: (status: AudioPlayerStatus) => void) {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
    currentStatus: first,
    remove: jest.fn(),
    // Loading starts with `replace`, so the later report is timed from here. Without `later` the
    // player stays silent, and the time limit must end the reading.
    replace: () => {
      if (later) clock.after(1000, () => listeners.forEach((listener) => listener(later as AudioPlayerStatus)));
    },
  };
  return { clock, listeners, openPlayer: () => player as unknown as PhoneAudioPlayer, player };
}

// The last column is a duration or the key to which `getUploadErrorKey` maps the failure. An
// infinite duration fails with a message of its own, which is why its key differs from the one for
// a damaged file.
test.each<[string, Status, Status | undefined, number | string]>([
  ['known at once', { duration: 75.6, isLoaded: true }, undefined, 75.6],
  ['known later', { duration: 0, isLoaded: true }, { duration: 12, isLoaded: true }, 12],
  ['damaged', { isLoaded: false }, { error: 'Source error' }, 'metadata-failed'],
  ['endless', { isLoaded: false }, { duration: Infinity, isLoaded: true }, 'upload-failed'],
  ['never loaded', { isLoaded: false }, undefined, 'metadata-failed'],
])('the duration of a file that is %s', async (_name, first, later, outcome) => {
  const phone = openPhone(first, later);
  const reading = readAudioDuration('file:///cache/talk.mp3', phone).catch(getUploadErrorKey);
  // As long as the limit of the reading, so even the silent player comes to its end.
  await phone.clock.advance(15_000);
  expect(await reading).toBe(outcome);
  expect(phone.player.remove).toHaveBeenCalledTimes(1);
  expect([phone.listeners.size, phone.clock.countTimers()]).toEqual([0, 0]);
});
