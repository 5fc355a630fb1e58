/*
 * Runs a started player against a clock, audio and service that the tests move by hand, and checks
 * when an episode's place is written, when it is reported, and for whom. `startPlayer` signs in
 * 'mira' and answers each report. A test then chooses items, lets time and audio advance together
 * with `playFor`, and compares what `takeReports` gives with the calls it expects. Taking empties
 * the record, so an expectation covers only what was sent since the previous one.
 */
import { prepareSignOut } from '@/core/accountChanges';
import { setLocalPreference } from '@/core/preferences/localPreferences';
import { createScope, ignoreScopeEnd, ScopeEndedError } from '@/core/scope';
import { changeAccount } from '../player/changeAccount';
import { createPlayerParts } from '../player/playerParts';
import { chooseItem, createTestClip, createTestEpisode, createTestPlayer } from '../player/testPlayer';
import { noDownloads, type PlayerHost } from '../player/PlayerHost';

async function startPlayer(own: Partial<PlayerHost> = {}) {
  const test = await createTestPlayer(own);
  const parts = createPlayerParts(test.host);
  parts.start();
  test.service.answer('PUT /api/user/playlist/playing', () => null);
  const { places, player } = parts;
  // Must follow `parts.start()`: places open an account's book when they see the account change,
  // and without an open book `store.update` drops everything, `learn` included.
  changeAccount(player, 'mira');
  return {
    ...test,
    places,
    player,
    /** Tells the player which place the service has. */
    learn: (seq: number, time: number) => places.learn(`e${seq}`, { seq, time, readAt: test.clock.now() }),
    ...parts.transport,
    /** Plays for some seconds. */
    async playFor(seconds: number) {
      const start = player.state.status.currentTime;
      // The clock moves before the audio, so the keeper sees each position with its second already
      // elapsed. At second 60 the place 60 is written and the minute is over, so the report
      // carries 60 and not 55.
      for (let second = 1; second <= seconds; second++) {
        await test.clock.advance(1000);
        test.audio.playTo(start + second);
      }
    },
    takeReports: () =>
      test.service
        .takeCalls()
        .filter(({ call }) => call === 'PUT /api/user/playlist/playing')
        .map(({ body }) => body as { seq: number; time: number; duration: number | null; updatedAt: number }),
  };
}

test('150 s of playing send two reports, and a pause sends one', async () => {
  const { audio, clock, learn, pause, playFor, player, seekTo, takeReports } = await startPlayer();
  // The known place equals the start, so `begin` doesn't take 30 for a place that the listener
  // chose.
  learn(1, 30);
  chooseItem(player, createTestEpisode(1, { initialTime: 30 }));
  audio.becomeReady(590);
  await playFor(150);
  expect(takeReports()).toMatchObject([
    { seq: 1, time: 90, duration: 590 },
    { seq: 1, time: 150, duration: 590 },
  ]);

  pause();
  // The pause reports 2000 ms later: nothing after 1900, one report after 100 more, and no repeat
  // in the ten minutes that follow.
  await clock.advance(1900);
  expect(takeReports()).toEqual([]);
  await clock.advance(100);
  await clock.advance(600_000);
  expect(takeReports()).toMatchObject([{ time: 180 }]);

  await seekTo(100);
  await clock.advance(1000);
  // Comes 1 s after the first seek, within the 2 s delay. It cancels that timer, so 100 is never
  // reported.
  await seekTo(200);
  await clock.advance(2000);
  expect(takeReports()).toMatchObject([{ time: 200 }]);
});

test('after the phone’s clock was set back, the service still hears of the place each minute', async () => {
  const { audio, clock, playFor, player, takeReports } = await startPlayer();
  chooseItem(player, createTestEpisode(1));
  audio.becomeReady();
  await playFor(70);
  clock.setBack(24 * 60 * 60_000);
  await playFor(70);
  // The jump back makes a report due at the first step after it, at 71 s. The last written place
  // is then 70, because writes come every 5 s. A minute later, at 131 s, the written place is 130.
  expect(takeReports()).toMatchObject([{ time: 60 }, { time: 70 }, { time: 130 }]);
});

test('places carry the service’s time, so that a phone whose clock is fast doesn’t beat other devices', async () => {
  const serviceTime = 1_000_000;
  const { audio, playFor, player, takeReports } = await startPlayer({ getServiceTime: () => serviceTime });
  chooseItem(player, createTestEpisode(1));
  audio.becomeReady();
  await playFor(60);
  const [report] = takeReports();
  // The service's time stands still here, so `writePlace` adds 1 ms per write. One write every 5 s
  // makes about twelve in 60 s, far below the limit of 1000.
  expect(report!.updatedAt - serviceTime).toBeLessThan(1000); // each place is a little newer than the one before
});

test('the place is sent when the app leaves the front and when another episode starts', async () => {
  const { appState, audio, clock, playFor, player, takeReports } = await startPlayer();
  chooseItem(player, createTestEpisode(1));
  audio.becomeReady();
  await playFor(10);
  appState.set('background');
  await clock.advance(0);
  expect(takeReports()).toMatchObject([{ seq: 1, time: 10 }]);
  await playFor(5);
  // Leaving episode 1 reports 15 at once, without the delay of a pause. The clip has no place of
  // its own to report.
  chooseItem(player, createTestClip(7));
  audio.becomeReady(20);
  await playFor(10);
  chooseItem(player, createTestEpisode(2, { initialTime: 40 }));
  await clock.advance(10_000);
  expect(takeReports()).toMatchObject([{ seq: 1, time: 15 }]);
});

test('nothing is sent for an episode that was only loaded, nor again for a finished one', async () => {
  const { audio, clock, play, player, takeReports } = await startPlayer();
  chooseItem(player, createTestEpisode(1, { initialTime: 40 }), { autoplay: false });
  audio.becomeReady();
  // Leaving episode 1 asks for a report, but its place was never written, so there is nothing to
  // send.
  chooseItem(player, createTestEpisode(2), { autoplay: false });
  audio.becomeReady();
  play();
  audio.playTo(599);
  audio.finish();
  chooseItem(player, createTestEpisode(3), { autoplay: false });
  await clock.advance(10_000);
  // The end is written as the full duration, 600, not as the last audio position, 599.
  expect(takeReports()).toMatchObject([{ seq: 2, time: 600 }]);
});

test('a sign-out first sends the place, and waits 1.5 s at most', async () => {
  const { audio, clock, playFor, player, service, takeReports } = await startPlayer();
  chooseItem(player, createTestEpisode(1));
  audio.becomeReady();
  await playFor(13);
  // The clock stands still, so this resolves because the report has ended, not because time ran
  // out. The last regular write was at 10; the flush writes 13 first.
  await prepareSignOut(clock);
  expect(takeReports()).toMatchObject([{ seq: 1, time: 13 }]);

  await playFor(4);
  // This report never ends, so only the time limit can let the sign-out go on.
  service.answer('PUT /api/user/playlist/playing', () => new Promise(() => {}));
  const signOut = prepareSignOut(clock);
  await clock.advance(1500);
  await signOut;
});

test('after a change of account, no place of the previous account is sent', async () => {
  const { audio, clock, playFor, player, takeReports } = await startPlayer();
  chooseItem(player, createTestEpisode(1));
  audio.becomeReady();
  await playFor(30);
  changeAccount(player, 'theo');
  // 30 s is less than the report interval, so mira's place was still unsent at the change. Theo's
  // book doesn't contain it.
  await clock.advance(10_000);
  expect(takeReports()).toEqual([]);
});

test('an episode that was heard to its end is not completed for the next account', async () => {
  let account = createScope();
  const { audio, clock, places, player, playFor, service } = await startPlayer({ getAccount: () => account });
  const fail = async () => Promise.reject(new TypeError('Network request failed'));
  // Failing reports keep the finished episode 1 waiting to be sent when the account ends.
  service.answer('PUT /api/user/playlist/playing', fail);
  chooseItem(player, createTestEpisode(1));
  audio.becomeReady();
  audio.playTo(599);
  audio.finish();
  chooseItem(player, createTestEpisode(2));
  audio.becomeReady();
  await playFor(10);
  service.takeCalls();

  // The account ends while a tap sends the place of its episode, and all other reports wait for that one.
  let end = (_: Error) => {};
  service.answer('PUT /api/user/playlist/playing', () => new Promise((_, reject) => (end = reject)));
  const tap = places.readEpisodePlace('e2').catch(ignoreScopeEnd);
  await clock.advance(0);
  const reports = places.send();
  await clock.advance(0);
  const left = account;
  // The new scope is in place before the old one ends, so whatever asks for the account from then
  // on gets theo's.
  account = createScope();
  left.end();
  changeAccount(player, 'theo');
  end(new ScopeEndedError());
  await Promise.all([tap, reports]);
  // Only the tap's own report was made. The waiting `send` must not go on with episode 1 under
  // theo.
  expect(service.takeCalls().map(({ call }) => call)).toEqual(['PUT /api/user/playlist/playing']);
});

test('the place of a download is stored every 15 s and at a pause', async () => {
  const saved: number[] = [];
  const saveProgress = async (_: string, position: number) => void saved.push(position);
  const { audio, learn, pause, playFor, player, takeReports } = await startPlayer({
    downloads: { ...noDownloads, saveProgress },
  });
  learn(1, 100);
  chooseItem(player, createTestEpisode(1, { id: 'offline-episode-e1', offline: true, initialTime: 100 }));
  audio.becomeReady();
  await playFor(40);
  pause();
  // The download's record counts from 0, so 100 is written as soon as it plays. Then come steps of
  // 15 s, and the pause adds 140.
  expect(saved).toEqual([100, 115, 130, 140]);
  expect(takeReports()).toEqual([]);
});

test('a place from a day when the clock was fast gives way to the newer one of another device', async () => {
  const { clock, database, learn, places, player } = await startPlayer();
  const tomorrow = clock.now() + 24 * 60 * 60_000;
  const place = { episodeId: 'e1', seq: 1, time: 30, duration: 600, heardAt: tomorrow, confirmedAt: tomorrow };
  await setLocalPreference(database, 'theo', 'playback.places', { places: [place], toComplete: [], toAdvance: [] });
  changeAccount(player, 'theo');
  await places.whenRead();
  expect(places.getEpisodePlace('e1')).toBe(30);
  // Reading the book lowered `confirmedAt` from tomorrow to now. `learnPlace` ignores an answer
  // asked for at that same moment or earlier, so the clock must move on first.
  await clock.advance(1000);
  learn(1, 300);
  expect(places.getEpisodePlace('e1')).toBe(300);
});
