/*
 * Checks that captures are neither lost nor doubled. The first test mixes them with restarts,
 * account changes, ad detection and network faults, then turns the trouble off, lets both accounts
 * finish and compares the clips on the service with its own list of captures. The second test
 * repeats a single capture and ends the app one step later in each round.
 */
import { createRandom } from '../../../test/random';
import { createApiError, startPhone } from './startPhone.fixture';

const AD_SECONDS = 30;
const WITH_AD = {
  type: 'DAI' as const,
  result: [{ playing: { startTime: 0, endTime: AD_SECONDS }, transcribed: { startTime: 0, endTime: 0 } }],
};
const SEED = 8;

test('1,000 captures become 1,000 clips, each made once and for the right account', async () => {
  const phone = await startPhone();
  const { choose, isChosen } = createChance(SEED);
  /**
   * They are 100 seconds apart, so that a clip's `point` tells which capture it is. `isKept`: the listener was told
   * "saved".
   */
  const captures: { position: number; userId: string | null; isKept: boolean }[] = [];
  await phone.value.setSettings({ shortcut: 'next', sounds: true, liveActivity: true, carPreviousClip: false });

  const load = () => phone.loadEpisode({ mediaType: choose(['audio', 'audio', 'video']) });
  const changeAccount = () => {
    phone.signIn(choose([phone.mira, phone.theo, null]));
    load();
  };
  const capture = () => {
    const moment = { position: captures.length * 100 + 50, userId: phone.getUserId(), isKept: false };
    captures.push(moment);
    const engine = phone.player.state.current?.mediaType === 'video' ? phone.video : phone.audio;
    // The extra 0.4 s must be lost in rounding down, so 150.4 still gives 150.
    engine.playTo(moment.position + 0.4);
    if (isChosen(0.3)) moment.isKept = phone.pressHeadphones('next');
    else
      void phone.value
        .capture()
        .then(() => (moment.isKept = true))
        .catch(() => {});
  };
  const detectAds = () =>
    phone.detectAds(
      choose([
        ['detecting', null],
        ['done', WITH_AD],
        ['unavailable', null],
      ] as const),
    );
  const retryFailed = () => {
    for (const { requestId, state } of phone.value.pending) {
      if (state === 'failed') phone.value.retry(requestId).catch(() => {});
    }
  };

  phone.onStep = () => {
    if (isChosen(0.02)) choose([phone.restartApp, changeAccount, detectAds, () => queueMicrotask(capture)])();
  };
  phone.network = async (deliver, signal) => {
    if (isChosen(0.05)) changeAccount(); // the request then has the token of the new account
    // About 0.7 × 0.7 = 49% of the requests bring back the service's answer, and 21% are delivered
    // but seem to fail, which forces repeats with the same id.
    const answer = isChosen(0.7) ? await deliver() : null;
    if (answer && isChosen(0.7)) return answer;
    // 404 and TOO_MANY_CLIPS mark the clip as failed until retryFailed picks it up; the others
    // lead to another attempt.
    return choose([
      () => new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(new Error('Aborted')))),
      () => Promise.reject(new TypeError('Network request failed')),
      () => Promise.reject(createApiError(choose([408, 429, 500, 503]))),
      () => Promise.reject(createApiError(choose([401, 404]))),
      async () => ({ data: { success: false, errorCode: choose(['UNKNOWN_ERROR', 'TOO_MANY_CLIPS']) } }),
    ])();
  };
  load();
  while (captures.filter(({ isKept }) => isKept).length < 1000) {
    choose([capture, capture, capture, load, detectAds, changeAccount, phone.restartApp, retryFailed])();
    await phone.clock.advance(choose([0, 0, 1000, 30_000]));
  }

  phone.onStep = () => {};
  phone.network = (deliver) => deliver();
  phone.detectAds(['unavailable', null]);
  for (const userId of [phone.mira, phone.theo]) {
    phone.signIn(userId);
    // Longer than the 20 s limit for an answer, so a request that still hangs ends first. The 600
    // s below exceed the longest pause of 300 s.
    await phone.clock.advance(30_000);
    retryFailed();
    await phone.clock.advance(600_000);
    expect(phone.value.pending).toEqual([]);
  }

  // Capture 1 lies at 150: its clip has point 150, or 120 with the ad taken out, and both give
  // index 1 when divided by 100 and rounded down.
  const made = [phone.mira, phone.theo].flatMap((userId) =>
    phone.getClips(userId).map(({ record: { point } }) => ({ userId, point, of: captures[Math.floor(point / 100)]! })),
  );
  const madeOnce = new Set(made.map((clip) => clip.of));
  expect(madeOnce.size).toBe(made.length);
  // Captures that were not confirmed may have a clip or none, for instance when a kill left their
  // promise open.
  expect(captures.filter((moment) => moment.isKept && !madeOnce.has(moment))).toEqual([]);
  expect(made.filter(({ of, userId }) => of.userId !== userId)).toEqual([]);
  expect(made.filter(({ of, point }) => ![0, AD_SECONDS].includes(of.position - point))).toEqual([]);
}, 60_000);

test('a kill after any step of a capture leaves one clip', async () => {
  // Infinity lets the first round run. After that, steps holds the count of the last round, and
  // the loop ends once killedAfter exceeds it.
  for (let killedAfter = 1, steps = Infinity; killedAfter <= steps; killedAfter++) {
    const phone = await startPhone();
    phone.loadEpisode();
    await phone.clock.advance(0);
    steps = 0;
    phone.onStep = () => {
      if (++steps !== killedAfter) return;
      phone.restartApp();
    };
    // Not awaited: after the kill this promise may stay open for good.
    phone.value.capture().catch(() => {});
    await phone.clock.advance(5000);
    expect([killedAfter, phone.getClips().length, phone.value.pending]).toEqual([killedAfter, 1, []]);
  }
});

/** Random choices that are the same in every run. */
function createChance(seed: number) {
  const next = createRandom(seed);
  return {
    isChosen: (share: number) => next() < share,
    // next must stay below 1, or the index reaches the length. Repeating an entry makes it
    // likelier.
    choose: <Choice>(choices: readonly Choice[]): Choice => choices[Math.floor(next() * choices.length)]!,
  };
}
