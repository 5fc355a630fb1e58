/*
 * Runs the whole clip capture on a simulated phone: player, headphones, native module, network,
 * database and clock come from `startPhone`. A test changes one of them, moves the clock, and then
 * reads the published `phone.value` or the clips that reached the service. State changes show at
 * once, while whatever goes through the database or the service needs `clock.advance`, if only by
 * 0. The five-second steps stand for the regular run.
 */
import { parseClipCaptureSettings } from './clipCaptureSettings';
import { startPhone } from './startPhone.fixture';

const DEFAULTS = { shortcut: 'off', sounds: true, liveActivity: true, carPreviousClip: false };

// An unknown shortcut, or a missing `sounds`, makes the whole record count as unreadable: `sounds:
// false` next to "double" is lost. A missing `liveActivity` or `carPreviousClip` just takes its
// default, so records without them keep their other values.
test.each([
  [null, DEFAULTS],
  [{ shortcut: 'next' }, DEFAULTS],
  [{ shortcut: 'double', sounds: false }, DEFAULTS],
  [
    { shortcut: 'next', sounds: false },
    { ...DEFAULTS, shortcut: 'next', sounds: false },
  ],
  [
    { shortcut: 'off', sounds: true, liveActivity: false, carPreviousClip: true },
    { ...DEFAULTS, liveActivity: false, carPreviousClip: true },
  ],
  [{ shortcut: 'off', sounds: true, liveActivity: 0, carPreviousClip: 1 }, DEFAULTS],
])('stored settings %j are read as %j', (stored, settings) => {
  expect(parseClipCaptureSettings(stored)).toEqual(settings);
});

test.each([
  ['nobody is signed in', (phone) => phone.signIn(null), true],
  ['a download plays', (phone) => phone.loadEpisode({ offline: true }), false],
  ['a clip plays', (phone) => phone.loadEpisode({ owner: 'clip' }), false],
] as [string, (phone: Awaited<ReturnType<typeof startPhone>>) => void, boolean][])(
  'when %s, nothing is captured, and the listener is told',
  async (_, change, canCreate) => {
    const phone = await startPhone();
    change(phone);
    // Signed out, the button stays enabled although a capture must fail, so an episode is loaded
    // here as well. The other two cases have loaded their own item, which already disables the
    // button.
    if (canCreate) phone.loadEpisode();
    expect(phone.value).toMatchObject({ canCreate, feedback: 'idle' });
    await expect(phone.value.capture()).rejects.toThrow('Load an online episode before saving a clip.');
    expect(phone.value.feedback).toBe('failed');
  },
);

test('"saved" shows for two seconds after the last capture, and not to the next account', async () => {
  const phone = await startPhone();
  phone.loadEpisode();
  const saving = phone.value.capture();
  expect(phone.value.feedback).toBe('saving');
  await saving;
  await phone.clock.advance(1500);
  await phone.value.capture();
  // 3000 ms after the first capture, but 1500 ms after the second. Had the second not restarted
  // the two seconds, "saved" would have gone at 2000; now it goes at 3500.
  await phone.clock.advance(1500);
  expect(phone.value.feedback).toBe('saved');
  await phone.clock.advance(500);
  expect(phone.value.feedback).toBe('idle');

  // Without a network the clip stays in the list, which gives the change of account something to
  // hide.
  phone.network = () => Promise.reject(new Error('Offline'));
  await phone.value.capture();
  await phone.clock.advance(0);
  expect(phone.value.pending).toHaveLength(1);
  phone.signIn(phone.theo);
  // The clock has not moved since the sign-in: the old list must go at once, not after the next
  // read of the database.
  expect(phone.value).toMatchObject({ feedback: 'idle', pending: [] });
  phone.signIn(phone.mira);
  await phone.clock.advance(0);
  expect(phone.value.pending).toHaveLength(1);
});

test('an episode without a transcript says so before and after the capture', async () => {
  const phone = await startPhone();
  phone.loadEpisode({ episodeId: 'ep-1106' });
  phone.setInputs({ unprocessedEpisodeId: 'ep-1106' });
  expect(phone.value.needsProcessing).toBe(true);
  await phone.value.capture();
  expect(phone.value.feedback).toBe('savedNeedsProcessing');
  await phone.clock.advance(0);
  expect(phone.getClips()).toMatchObject([{ record: { waitingForEpisode: true } }]);
});

test('headphones make clips of audio only, the button of videos too', async () => {
  const phone = await startPhone();
  await phone.value.setSettings({ ...phone.value, shortcut: 'next' });
  phone.loadEpisode({ mediaType: 'video' });
  // False means that the press was not taken for a clip. Here the medium is the reason; further
  // down, "previous" fails because the shortcut is "next".
  expect(phone.pressHeadphones('next')).toBe(false);
  await phone.value.capture();
  phone.loadEpisode();
  expect(phone.pressHeadphones('previous')).toBe(false);
  expect(phone.pressHeadphones('next')).toBe(true);
  expect(phone.value.feedback).toBe('saved');
  await phone.clock.advance(0);
  // The video's clip was stored by the app and has no playing duration. The one from the
  // headphones was recorded by the native module, which adds the 600 seconds.
  expect(phone.sent.map(({ playingDuration }) => playingDuration)).toEqual([undefined, 600]);

  phone.restartApp();
  await phone.clock.advance(0);
  expect(phone.value.shortcut).toBe('next');
});

test('without the native module the app captures by itself', async () => {
  const phone = await startPhone({ hasNativeModule: false });
  phone.loadEpisode();
  phone.audio.playTo(61);
  expect(phone.value).toMatchObject({ available: false, canCreate: true });
  await phone.value.capture();
  await phone.clock.advance(0);
  // There is no native record to drain, so the point is the player's own position, 61.
  expect(phone.getClips()).toMatchObject([{ record: { point: 61 } }]);
});

test('a database that fails at the start is asked again after five seconds', async () => {
  const phone = await startPhone();
  phone.killApp();
  // Just one call rejects, and it has to be set up before the start, because the app opens its
  // storage at once. `canCreate` stays false until the run at 5000 ms opens it again.
  jest.spyOn(phone.database, 'runAsync').mockRejectedValueOnce(new Error('disk I/O error'));
  phone.startApp();
  phone.loadEpisode();
  await phone.clock.advance(0);
  expect(phone.value.canCreate).toBe(false);
  await phone.clock.advance(5000);
  await phone.value.capture();
  await phone.clock.advance(0);
  expect(phone.getClips()).toHaveLength(1);
});

test('an unreadable record is acknowledged and does not block the others', async () => {
  const phone = await startPhone();
  phone.loadEpisode();
  await phone.module.captureClip!();
  const [good] = await phone.module.drainClips!();
  // In order: broken JSON, a record without an id, one with an id but a negative position, and a
  // good one. Only the last two can be acknowledged, as the first two have no id to name.
  const records = ['{"requestId":', '{"position":5}', '{"requestId":"broken","position":-1}', good!];
  const acknowledged: string[] = [];
  // `splice(0)` hands over all records and empties the array, so a later drain finds nothing.
  phone.module.drainClips = async () => records.splice(0);
  phone.module.acknowledgeClip = async (requestId) => void acknowledged.push(requestId);
  await phone.clock.advance(5000);
  expect(phone.getClips()).toHaveLength(1);
  expect(acknowledged).toEqual(['broken', JSON.parse(good!).requestId]);
});

test('clips of the app are sent even if those of the native module cannot be read', async () => {
  const phone = await startPhone();
  phone.module.drainClips = () => Promise.reject(new Error('Its storage is damaged'));
  phone.loadEpisode({ mediaType: 'video' });
  // A video's clip goes straight into the database, so it doesn't depend on the failing drain.
  await phone.value.capture();
  await phone.clock.advance(0);
  expect(phone.getClips()).toHaveLength(1);
});

test('three captures during a run lead to one more run', async () => {
  const phone = await startPhone();
  let runs = 0;
  let finishRun = () => {};
  // Each drain now stays open until `finishRun` is called, and each new drain replaces `finishRun`
  // with its own.
  phone.module.drainClips = async () => {
    runs++;
    await new Promise<void>((resolve) => (finishRun = resolve));
    return [];
  };
  await phone.value.setSettings({ ...phone.value, shortcut: 'next' });
  phone.loadEpisode();
  await phone.clock.advance(0);
  // The first run still hangs in its drain, so all three presses fall into it and share the one
  // run that follows.
  for (let press = 0; press < 3; press++) phone.pressHeadphones('next');
  finishRun();
  await phone.clock.advance(0);
  finishRun();
  await phone.clock.advance(0);
  expect(runs).toBe(2);
});

test('the lock screen offers clips while an online episode is loaded, and again after the setting is turned on', async () => {
  const phone = await startPhone();
  let shown: unknown[] = [];
  phone.module.configureClipActivity = async (...activity) => void (shown = activity);
  const labels = ['Create clip', 'Clip saved', 'Could not save clip'];
  phone.loadEpisode();
  // The first entry follows the setting, the second tells whether the item is eligible, the fourth
  // whether it plays, and the fifth is the start id.
  expect(shown).toEqual([true, true, true, true, null, ...labels]);

  phone.audio.show({ isBuffering: true });
  // Buffering must not look like a pause, so the fourth entry stays true.
  expect(shown).toEqual([true, true, true, true, null, ...labels]);
  phone.audio.show({ isBuffering: false });
  phone.player.pause();
  expect(shown).toEqual([true, true, true, false, null, ...labels]);

  await phone.value.setSettings({ ...phone.value, liveActivity: false });
  expect(shown[0]).toBe(false);
  await phone.value.setSettings({ ...phone.value, liveActivity: true });
  // The start id joins the player's part and the restart part with a colon. The player has none
  // here, so the id starts with the colon, followed by the new restart id.
  expect(shown.slice(0, 5)).toEqual([true, true, true, false, expect.stringMatching(/^:.+/)]);
  phone.audio.finish();
  // With nothing left to play the item is no longer eligible, though the setting stays on.
  expect(shown.slice(0, 2)).toEqual([true, false]);
});
