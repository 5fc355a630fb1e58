/*
 * Checks against a fake tray that a failed clip is announced unless the app is active or lacks the
 * permission, and that a tap leads to the clips. Both functions work behind a dynamic import, so
 * the tests wait with `settle` before they look at a notification or a new subscription. The tray
 * is shared and emptied before each test.
 */
import { notifyClipFailure, subscribeClipAttentionTaps } from './clipNotifications';
import type { PendingClip } from './clipRecords';

let mockAppState = 'background';
jest.mock('@/platform/appState', () => ({ getAppState: () => mockAppState }));
// The browser's tray, which this test can look into.
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

type Tray = { permission: string; shown: { identifier: string; content: object }[]; tap: (identifier: string) => void };
const tray = (): Tray => (globalThis as unknown as { __tray: Tray }).__tray;
const settle = () => new Promise((resolve) => setImmediate(resolve));

const clip = { episodeTitle: 'How Tides Keep Time' } as PendingClip;

beforeEach(async () => {
  await import('@/platform/notifications');
  Object.assign(tray(), { permission: 'granted', shown: [], last: null });
  mockAppState = 'background';
});

test('in the background each failure is a notification that says what to do', async () => {
  notifyClipFailure(clip, 'EPISODE_NOT_TRANSCRIBED');
  notifyClipFailure(clip, 'HTTP_404');
  mockAppState = 'active';
  notifyClipFailure(clip, 'HTTP_404');
  mockAppState = 'background';
  // The app state is read during the call, but the permission only after the import. Without this
  // wait, the next line would take the permission from the first two failures too.
  await settle();
  tray().permission = 'undetermined';
  notifyClipFailure(clip, 'HTTP_404');
  await settle();
  expect(tray().permission).toBe('undetermined');
  expect(tray().shown).toMatchObject([
    { content: { body: 'Process “How Tides Keep Time” first, then retry the clip in your library.' } },
    { content: { body: 'A clip from “How Tides Keep Time” could not be created. Retry it in your library.' } },
  ]);
});

test('a tap leads to the clips once, also when it started the app', async () => {
  notifyClipFailure(clip, undefined);
  await settle();
  const { identifier } = tray().shown[0]!;
  // Nobody is subscribed yet, as when a tap starts the app.
  tray().tap(identifier);

  let opened = 0;
  const start = () => subscribeClipAttentionTaps(() => opened++);
  const stop = start();
  await settle();
  expect(opened).toBe(1);
  stop();
  // This subscription remembers no tap of its own. The count stays at 1 because the first one
  // cleared the last response.
  start();
  await settle();
  expect(opened).toBe(1);

  tray().shown.push({ identifier: 'other', content: { data: { url: '/episodes/1' } } });
  tray().tap('other');
  expect(opened).toBe(1);
  tray().tap(identifier);
  expect(opened).toBe(2);
});
