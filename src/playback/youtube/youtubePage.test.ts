import { createTestEpisode } from '../player/testPlayer';
import { createYoutubePage, type YoutubeWish } from './youtubePage';
import { parseYoutubeProxyMessage, type YoutubeProxyCommand } from './youtubeProxyMessages';

const video = (seq: number, initialTime = 0) =>
  createTestEpisode(seq, {
    mediaType: 'youtube',
    linkType: 'youtube',
    uri: `https://video.example.com/${seq}`,
    initialTime,
  });

/** The page, with everything that it tells the web view and the player. */
function openPage(more: Partial<YoutubeWish> = {}) {
  let wish: YoutubeWish = { item: video(1, 30), rate: 1, shouldPlay: true, ...more };
  const page = createYoutubePage(wish);
  const told: (YoutubeProxyCommand | 'reload')[] = [];
  const status: Record<string, unknown> = {};
  page.attach({ send: (command) => told.push(command), reload: () => told.push('reload') });
  page.listen((_id, patch) => Object.assign(status, patch));
  return {
    ...page,
    status,
    take: () => told.splice(0),
    change: (changes: Partial<YoutubeWish>) => page.want((wish = { ...wish, ...changes })),
    hear: (type: string, data?: unknown) =>
      page.handleMessage(JSON.stringify({ type: `sonivex-ytb-proxy-${type}`, data })),
  };
}

const play = (seq: number, more: object) => ({
  type: 'play',
  data: { audio: { episodeId: `e${seq}`, linkType: 'youtube', src: `https://video.example.com/${seq}` }, ...more },
});

test('the page gets the episode once it is loaded, at its place and speed', () => {
  const page = openPage({ rate: 3 });
  page.change({ shouldPlay: false });
  expect(page.take()).toEqual([]);
  page.handleLoad();
  expect(page.take()).toEqual([
    { type: 'changePlaybackRate', data: { playbackRate: 2 } },
    play(1, { loadOnly: true, time: 30 }),
  ]);
  page.change({ shouldPlay: true });
  page.change({ item: video(2) });
  expect(page.take()).toEqual([play(1, { loadOnly: false }), play(2, { loadOnly: false, time: 0 })]);
});

test('a command that the player has given itself is not repeated by the view', () => {
  const page = openPage();
  page.handleLoad();
  page.take();
  page.controller.pause();
  page.change({ shouldPlay: false });
  expect(page.take()).toEqual([{ type: 'pause' }]);
});

test.each([
  ['timeUpdate', -3, { currentTime: 0, didJustFinish: false }],
  ['stateChange', 'waiting', { error: null, isLoaded: false, playing: false }],
  ['stateChange', 'error', { error: 'YouTube playback failed', isLoaded: false, playing: false }],
  ['error', 150, { error: 'YouTube playback failed (150)', isLoaded: false, playing: false }],
  ['playComplete', undefined, { didJustFinish: true, playing: false }],
  ['updateCurrentPlayingInfo', { episodeId: 'other', videoId: 'v' }, { playing: false }],
])('%s %j becomes %j', (type, data, expected) => {
  const page = openPage();
  page.hear(type, data);
  expect(page.status).toEqual(expected);
});

test('the duration is asked for once, and again while the page does not know it', () => {
  const page = openPage();
  const asked = () => page.take().filter((command) => command !== 'reload' && command.type === 'getDuration').length;
  page.hear('stateChange', 'playing');
  page.hear('stateChange', 'pause');
  expect(asked()).toBe(1);
  page.hear('getDuration-response', 0);
  page.hear('stateChange', 'playing');
  expect(asked()).toBe(1);
  page.hear('getDuration-response', 640);
  page.hear('stateChange', 'pause');
  expect([asked(), page.status.duration]).toEqual([0, 640]);
});

test('a page that loses its process goes on where it was, and is given up after the third loss in a row', () => {
  const page = openPage();
  page.handleLoad();
  page.hear('timeUpdate', 75);
  page.take();
  page.handleProcessGone();
  page.handleLoad();
  expect(page.take()).toEqual(['reload', expect.anything(), play(1, { loadOnly: false, time: 75 })]);
  page.handleProcessGone();
  page.handleProcessGone();
  expect(page.take()).toEqual(['reload']);
  expect(page.status.error).toBe('The YouTube player stopped unexpectedly');
  page.change({ item: video(2) });
  page.handleLoad();
  expect(page.take()).toEqual(['reload', expect.anything(), play(2, { loadOnly: false, time: 0 })]);
});

test('an episode without an id is not sent', () => {
  const page = openPage({ item: { ...video(1), episodeId: null } });
  page.handleLoad();
  expect(page.take().filter((command) => command !== 'reload' && command.type === 'play')).toEqual([]);
  expect(page.status.error).toBe('YouTube Episode ID is unavailable');
});

test.each([
  ['{', 'no JSON'],
  ['{"type":"timeUpdate","data":3}', 'without the prefix'],
  ['{"type":"sonivex-ytb-proxy-timeUpdate","data":"3"}', 'a text for a number'],
  ['{"type":"sonivex-ytb-proxy-stateChange","data":"asleep"}', 'an unknown state'],
])('%s is no message: %s', (raw) => expect(parseYoutubeProxyMessage(raw)).toBeNull());
