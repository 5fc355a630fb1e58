import {
  clampPlaybackTime,
  evaluatePlaybackCompletion,
  formatPlaybackTime,
  inferPlaybackMediaType,
  parseMediaDuration,
  parsePlaybackItem,
  resolveEpisodeResumeTime,
} from './playbackItem';

/** Stored on devices since version 1. Never change it. */
const stored = {
  id: 'episode-7',
  owner: 'episode',
  mediaType: 'audio',
  uri: 'https://host.example/7.mp3',
  title: 'Tides',
  subtitle: 'Sea Radio',
  artworkUrl: null,
  duration: 1800,
  initialTime: 0,
  episodeId: 'e7',
  episodeSeq: 7,
  clipId: null,
  linkType: 'mp3',
  offline: false,
};

test('a stored item comes back, without what was only true in memory', () => {
  expect(parsePlaybackItem(JSON.stringify({ ...stored, upgradedFromHttp: true }))).toEqual(stored);
});

test('an item stored before media types were gets one from its address', () => {
  const clip = { ...stored, owner: 'clip', mediaType: undefined, uri: 'https://host.example/clip.mp4' };
  expect(parsePlaybackItem(JSON.stringify(clip))?.mediaType).toBe('video');
});

test.each([{ uri: '' }, { duration: -1 }, { episodeSeq: 7.5 }, { owner: 'list' }, { offline: 'no' }])(
  'a stored item with %j is not restored',
  (fault) => {
    expect(parsePlaybackItem(JSON.stringify({ ...stored, ...fault }))).toBeNull();
  },
);

test.each([
  [{ owner: 'episode', offline: false, linkType: 'youtube', uri: 'https://video.example/7' }, 'youtube'],
  [{ owner: 'episode', offline: true, linkType: 'youtube', uri: 'file:///7.mp4' }, 'audio'],
  [{ owner: 'clip', offline: false, linkType: null, uri: 'https://host.example/a.MP4?sig=1' }, 'video'],
  [{ owner: 'clip', offline: false, linkType: null, uri: 'media/a.mp4' }, 'video'],
  [{ owner: 'clip', offline: false, linkType: null, uri: 'media/a.mp4?sig=1' }, 'audio'],
] as const)('%j plays as %s', (item, mediaType) => {
  expect(inferPlaybackMediaType(item)).toBe(mediaType);
});

test.each([
  ['3600', 3600],
  [' 90 ', 90],
  ['-5', 0],
  ['1:02:03', 3723],
  ['62:10', 3730],
  ['1::3', 3603],
  ['1:2:3:4', null],
  ['1:xx', null],
  [' ', null],
  [null, null],
])('the duration %j is %j seconds', (text, seconds) => {
  expect(parseMediaDuration(text)).toBe(seconds);
});

test.each([
  [NaN, 100, 0],
  [150, 100, 100],
  [-5, 100, 0],
  [150, 0, 150],
  [150, null, 150],
])('%d s of %j clamps to %d', (time, duration, clamped) => {
  expect(clampPlaybackTime(time, duration)).toBe(clamped);
});

test.each([
  [{ completed: false, duration: 3600, time: 3590 }, 3590],
  [{ completed: true, duration: 3600, time: 3500 }, 0],
  [{ completed: true, duration: 3600, time: 1800 }, 1800],
  [{ completed: true, duration: 3600, time: 1800, progress: 96 }, 0],
  [{ completed: true, duration: 3600, time: 3590, progress: 50 }, 3590],
  [{ completed: true, duration: null, time: 900 }, 900],
  [{ completed: false, duration: 3600, time: NaN }, 0],
])('%j resumes at %d', (playback, time) => {
  expect(resolveEpisodeResumeTime(playback)).toBe(time);
});

test('the "finished" of the item before a switch completes nothing', () => {
  const leftover = evaluatePlaybackCompletion('episode-1', 'episode-2', true);
  expect(leftover).toEqual({ armedItemId: 'episode-1', shouldComplete: false });
  const playing = evaluatePlaybackCompletion(leftover.armedItemId, 'episode-2', false);
  expect(evaluatePlaybackCompletion(playing.armedItemId, 'episode-2', true).shouldComplete).toBe(true);
});

test.each([
  [0, '0:00'],
  [59.9, '0:59'],
  [3599, '59:59'],
  [3600, '1:00:00'],
  [36125, '10:02:05'],
  [-3, '0:00'],
  [NaN, '0:00'],
])('%d s shows as %s', (seconds, text) => {
  expect(formatPlaybackTime(seconds)).toBe(text);
});
