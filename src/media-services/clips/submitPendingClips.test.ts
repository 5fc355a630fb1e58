/*
 * Takes captures on the test phone through to the service and checks what remains pending and what
 * was sent. A test sets the network or the ad detection, captures, and moves the clock; advancing
 * by 0 lets due work finish without time passing. Replies made up by the network don't reach the
 * service, so sent holds the delivered requests alone.
 */
import type { ReplyEnvelope } from '@/core/client/records/common';
import type { DAIAlignment } from '@/core/content/timeMapping';
import { createApiError, startPhone } from './startPhone.fixture';
import { retryDelay } from './submitPendingClips';

/** 30 s of ads before the first word. */
const WITH_AD: DAIAlignment = {
  type: 'DAI',
  result: [{ playing: { startTime: 0, endTime: 30 }, transcribed: { startTime: 0, endTime: 0 } }],
};

async function startPlaying(options?: Parameters<typeof startPhone>[0]) {
  const phone = await startPhone(options);
  phone.loadEpisode();
  // Points are rounded down, so a capture here has point 125, or 95 without the 30 s of ads.
  phone.audio.playTo(125.9);
  return phone;
}

const refuse = (errorCode?: string) => async () => ({ data: { success: false, errorCode } satisfies ReplyEnvelope });
const fail = (error: Error) => () => Promise.reject(error);

// The last three columns are state, error and attempts. A refusal leaves attempts at 0, because
// refusePendingClip doesn't count; what goes through handleFailure counts, even the final
// HTTP_404.
test.each([
  ['has no transcript', refuse('EPISODE_NOT_TRANSCRIBED'), 'failed', 'EPISODE_NOT_TRANSCRIBED', 0],
  ['refuses without reason', refuse(), 'failed', 'failed', 0],
  ['names no clip', async () => ({ data: { success: true } }), 'failed', 'failed', 0],
  ['says nothing', async () => ({ data: undefined }), 'pending', 'network', 1],
  ['stumbles', refuse('UNKNOWN_ERROR'), 'pending', 'network', 1],
  ['does not know the call', fail(createApiError(404)), 'failed', 'HTTP_404', 1],
  ['takes the session for outdated', fail(createApiError(401)), 'pending', 'network', 1],
  ['still knows the account before', refuse('ACCOUNT_MISMATCH'), 'pending', 'network', 1],
  ['has too much to do', fail(createApiError(429)), 'pending', 'network', 1],
  ['is down', fail(createApiError(503)), 'pending', 'network', 1],
  ['cannot be reached', fail(new TypeError('Network request failed')), 'pending', 'network', 1],
])('when the service %s, the clip shows the right state', async (_, network, state, error, attempts) => {
  const phone = await startPlaying();
  phone.network = network;
  await phone.value.capture();
  await phone.clock.advance(0);
  // The first pause is 2000 * 2 ** 0 = 2000 ms. A refusal writes no retryAt, which stays 0.
  const retryAt = attempts ? phone.clock.now() + 2000 : 0;
  expect(phone.value.pending).toMatchObject([{ state, error, attempts, retryAt }]);
  expect(phone.failures.map(([, code]) => code ?? 'failed')).toEqual(state === 'failed' ? [error] : []);
});

test('the pause between attempts grows to five minutes', () => {
  // 3 attempts give 2000 * 8 = 16,000 and 7 give 256,000; 8 would give 512,000 and is cut to the
  // limit. The exponent stops at 8, so 50 gives the same.
  expect([0, 1, 3, 7, 8, 50].map(retryDelay)).toEqual([2000, 4000, 16_000, 256_000, 300_000, 300_000]);
});

test('no clip waits longer than five minutes, even if the clock was a day ahead', async () => {
  const phone = await startPlaying();
  phone.network = fail(new TypeError('Network request failed'));
  await phone.value.capture();
  await phone.clock.advance(0);
  // The wait is now far above 300,000 ms. submitPendingClips takes that for a wrong clock and
  // treats the clip as due, so 5 s suffice.
  await phone.database.runAsync('UPDATE pending_clips SET retryAt = retryAt + 86400000');
  phone.network = (deliver) => deliver();
  await phone.clock.advance(5000);
  expect(phone.value.pending).toEqual([]);
});

test('a request without an answer is given up after 20 seconds and sent again, the newest clip first', async () => {
  const phone = await startPlaying();
  phone.network = (_, signal) =>
    new Promise((_resolve, reject) => signal.addEventListener('abort', () => reject(new Error('Aborted'))));
  await phone.value.capture();
  await phone.clock.advance(19_000);
  expect(phone.value.pending).toMatchObject([{ state: 'sending' }]);
  phone.audio.playTo(300);
  await phone.value.capture();
  await phone.clock.advance(0);
  expect(phone.value.pending).toHaveLength(2); // the new one is listed at once
  phone.network = (deliver) => deliver();
  await phone.clock.advance(10_000);
  // The first request was aborted at 20 s without being delivered, so it is missing here. Its clip
  // then pauses 2 s, while the new one has no pause; both fit into the 29 s that have passed.
  expect(phone.sent.map(({ point }) => point)).toEqual([300, 125]);
});

test("a clip that is being sent can't be cancelled or sent twice", async () => {
  const phone = await startPlaying();
  let answer = () => {};
  phone.network = async (deliver) => {
    await new Promise<void>((resolve) => (answer = resolve));
    return deliver();
  };
  await phone.value.capture();
  await phone.clock.advance(0);
  const { requestId } = phone.value.pending[0]!;
  // Both statements leave out rows in state 'sending', so these calls change nothing and don't
  // reject.
  await phone.value.cancel(requestId);
  await phone.value.retry(requestId);
  expect(phone.value.pending).toMatchObject([{ state: 'sending' }]);
  answer();
  await phone.clock.advance(0);
  expect([phone.sent.length, phone.value.pending]).toEqual([1, []]);
});

test('while its episode is loaded, a clip waits for ad detection and gets the corrected point', async () => {
  const phone = await startPlaying();
  phone.detectAds(['detecting', null]);
  await phone.value.capture();
  await phone.clock.advance(5000);
  expect(phone.value.pending).toMatchObject([{ state: 'aligning', point: null }]);
  phone.detectAds(['done', WITH_AD]);
  await phone.clock.advance(0);
  // 125 - 30 = 95. The duration is left out because the point is already corrected.
  expect(phone.sent).toMatchObject([{ point: 95 }]);
  expect(phone.sent[0]).not.toHaveProperty('playingDuration');

  phone.detectAds(['detecting', null]);
  await phone.value.capture();
  phone.loadEpisode();
  await phone.clock.advance(0);
  // The earlier playback's detection can't correct this clip any more, so the playing time goes
  // out as it is, together with the duration for the service to compare.
  expect(phone.sent[1]).toMatchObject({ point: 125, playingDuration: 600, expectedUserId: phone.mira });
});

test('clips are not sent to a service that could make them twice, but get their point', async () => {
  const phone = await startPlaying();
  phone.platform.clipCreationIdempotency = false;
  phone.restartApp();
  await phone.clock.advance(0);
  phone.detectAds(['detecting', null]);
  await phone.value.capture();
  phone.detectAds(['done', WITH_AD]);
  await phone.clock.advance(60_000);
  // fixPendingPoint stores the point although nothing is sent, since the alignment would be gone
  // once another item is loaded. The duration is cleared with it.
  expect(phone.value.pending).toMatchObject([{ state: 'pending', point: 95, playingDuration: null }]);
  expect(phone.sent).toEqual([]);
  phone.platform.clipCreationIdempotency = true;
  // Becoming active is enough for the app to ask for the config again; no restart is needed.
  phone.appState.set('active');
  await phone.clock.advance(0);
  expect(phone.getClips()).toHaveLength(1);
});

test('if the service does not say what it can do, it is asked again, and clips are sent then', async () => {
  const phone = await startPlaying();
  const { readConfig } = phone;
  phone.readConfig = () => new Promise(() => {});
  phone.restartApp();
  await phone.clock.advance(0);
  await phone.value.capture();
  phone.readConfig = readConfig;
  // Covers the 20 s until the unanswered question is given up, and the next one.
  await phone.clock.advance(50_000);
  expect(phone.getClips()).toHaveLength(1);
});

test('clips refused for a missing transcript are sent again once the service can wait for it', async () => {
  const phone = await startPlaying();
  phone.network = refuse('EPISODE_NOT_TRANSCRIBED');
  await phone.value.capture();
  await phone.clock.advance(60_000);
  expect(phone.value.pending).toMatchObject([{ state: 'failed' }]);
  phone.network = (deliver) => deliver();
  phone.restartApp();
  await phone.clock.advance(0);
  // resetNotTranscribedClips has set the clip back to 'pending'. The refused request was not
  // delivered, so this is the first one here.
  expect(phone.sent).toMatchObject([{ waitForEpisode: true }]);
  expect(phone.value.pending).toEqual([]);
});
