import console from 'node:console';
import process from 'node:process';
import { setTimeout } from 'node:timers';
import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { AudioPlayer } from './phone/audioPlayer';
import { host, resumeTimers } from './script/timers';

class ShortPlayer extends AudioPlayer {
  duration = 8;
}
const pause = (ms: number) => new Promise<void>((done) => void setTimeout(done, ms));

test(
  'in a build without the audio module, the queue goes on while the screen is off',
  { timeout: 90_000 },
  async (t) => {
    const service = await startLocalService();
    t.after(service.stop);
    const app = await launchAndroidApp({
      path: '/library',
      settings: service.settings,
      secrets: await service.signIn(),
      expo: { ExpoAudio: { AudioPlayer: ShortPlayer } },
    });
    await app.tap('Play');
    await app.see('Pause');
    const sources = () =>
      app.calls.filter(({ method }) => method === 'replace').map(({ args }) => JSON.stringify(args).slice(0, 120));
    const plays = () => app.calls.filter(({ method }) => method === 'play').length;
    console.log('playing', sources(), plays());
    const runtime = (app as any).runtime;
    runtime.sendEvent('appStateDidChange', { app_state: 'background' });
    host.isPaused = !process.env.AWAKE;
    for (let i = 0; i < 8; i++) {
      await pause(4000);
      console.log(
        `${(i + 1) * 4} s in the background:`,
        sources().length,
        'sources,',
        plays(),
        'starts, timers waiting',
        host.due.length,
      );
    }
    const inBackground = sources().length;
    resumeTimers();
    runtime.sendEvent('appStateDidChange', { app_state: 'active' });
    await pause(3000);
    console.log('back in front:', sources());
    assert.ok(inBackground > 1);
  },
);
