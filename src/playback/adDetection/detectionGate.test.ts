import type { PlaybackItem } from '../playbackItem';
import type { PlayerState } from '../player/playerState';
import { createTestEpisode } from '../player/testPlayer';
import { isDetectionAhead, isDetectionEnabled } from './detectionGate';

const createState = (item: Partial<PlaybackItem>, isLoaded: boolean, duration = 600) =>
  ({
    current: createTestEpisode(1, { expectedDuration: 600, linkType: 'MP3', ...item }),
    status: { duration, isLoaded },
  }) as PlayerState;

test.each<[string, Partial<PlaybackItem>, boolean]>([
  ['an online episode', {}, true],
  ['a download', { offline: true }, false],
  ['a clip', { owner: 'clip' }, false],
  ['a video page', { mediaType: 'youtube' }, false],
  ['a file of uneven bit rate', { isVBR: true }, false],
  ['a file of another kind', { linkType: 'm4a' }, false],
  ['an episode that was never transcribed', { expectedDuration: null }, false],
])('%s is compared with its transcript: %p', (_, item, expected) => {
  expect(isDetectionEnabled(createState(item, true))).toBe(expected);
  expect(isDetectionAhead(createState(item, false))).toBe(expected);
});

test('a short episode is not worth it, unless ads have made it long', () => {
  const short = { expectedDuration: 150 };
  expect(isDetectionEnabled(createState(short, true, 170))).toBe(false);
  expect(isDetectionEnabled(createState(short, true, 200))).toBe(true);
});
