import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

/** The phone's numbers for the states of a gesture. */
const [BEGAN, ACTIVE, END] = [2, 4, 5];
type GestureConfig = { activeOffsetYEnd?: number };

test('the player opens with a tap, follows a finger on its header, and closes', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets });
  const { tag } = await app.see('episode-player');
  const seeHeight = (height: number) =>
    app.waitFor(() => app.views.animated.get(tag)?.height === height, `a player ${height} points high`);

  await seeHeight(58);
  await app.tap('mini-player-open');
  await seeHeight(915);

  const header = await app.see('player-header');
  const configs = app.calls.filter(({ method }) => method === 'updateGestureHandler').map(({ args }) => args);
  // Only the header's gesture starts after four points.
  const [handlerTag] = configs.find(([, config]) => (config as GestureConfig).activeOffsetYEnd === 4)!;
  const drag = (translationY: number, states: { state: number; oldState?: number }) =>
    app.worklets.sendEvent('onGestureHandlerEvent', header.tag, { handlerTag, translationY, velocityY: 0, ...states });
  drag(0, { state: BEGAN, oldState: 0 });
  drag(0, { state: ACTIVE, oldState: BEGAN });
  drag(183, { state: ACTIVE });
  await app.waitFor(() => Number(app.views.animated.get(tag)?.height) < 800, 'a player that was pulled down');
  drag(183, { state: END, oldState: ACTIVE });
  await seeHeight(58);
  assert.deepEqual(app.problems, []);
});
