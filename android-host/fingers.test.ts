import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { Finger } from './phone/finger';
import { loadLayout } from './views/layout';
import { findPulledDown } from './views/nestedScroll';
import { TouchSearch } from './views/touchTarget';
import type { ViewNode } from './views/viewTree';

test('a finger moves what it touches, and nothing else', { timeout: 120_000 }, async (t) => {
  const layout = await loadLayout();
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/lists/21', settings: service.settings, secrets });
  const named = (name: string) => app.views.all().filter((view) => view.name === name);

  type Stroke = { at: [x: number, y: number]; left: number; sheet?: ViewNode };
  /** Draws a finger to the left, 4 points at a time, and tells which views followed it. */
  const draw = (view: ViewNode, { at: [x, y], left, sheet }: Stroke): number[] => {
    const search = new TouchSearch(app.views, layout, app.worklets.animatedProps, sheet);
    const { width, height } = search.boxOf(view);
    const from = search.toScreen(view, width * x, height * y);
    const finger = new Finger(app, search);
    finger.down(from.x, from.y);
    for (let way = 4; way <= left; way += 4) finger.move(from.x - way, from.y);
    const { dragged } = finger;
    finger.up();
    return dragged;
  };

  await t.test('a swipe over the mini player leaves the list behind it alone', async () => {
    const player = await app.see('mini-player');
    await app.see('episode-1401');
    await app.settle();
    assert.deepEqual(draw(player, { at: [0.9, 0.05], left: 300 }), []);
    await app.settle();
    assert.deepEqual(
      (await service.requests()).filter(({ method }) => method === 'DELETE'),
      [],
    );
  });

  await t.test('a tap on the seek bar seeks', async () => {
    await app.tap('mini-player-open');
    const before = app.calls.length;
    draw(await app.see('player-seek'), { at: [0.5, 0.5], left: 0 });
    await app.settle();
    assert.ok(app.calls.slice(before).some(({ method }) => method === 'seekTo'));
  });

  await t.test('a calm swipe moves a row of the queue', async () => {
    await app.tap('player-queue');
    app.views.emit(named('TrueSheetView')[0]!, 'topDidPresent', { index: 0, position: 100, detent: 1 });
    const row = await app.see('queue-row-1117');
    await app.settle();
    const [dragged] = draw(row, { at: [0.6, 0.5], left: 100, sheet: named('TrueSheetContentView')[0] });
    const view = app.views.all().find(({ tag }) => tag === dragged);
    assert.equal(view?.name, 'RCTView', `${view?.props.testID} followed the finger`);
  });

  await t.test('the wheels of "Jump to time" turn back', async () => {
    app.open('/episodes/1101');
    await app.tap('scrollable-tab-transcript');
    const tools = await app.see('episode-transcript-tools');
    app.views.tap(tools.children.find(({ props }) => props.accessibilityLabel === 'More actions')!);
    await app.tap('Jump to time');
    const wheels = () => named('RCTScrollView').filter(({ props }) => props.accessibilityLabel === 'Minutes');
    await app.waitFor(() => wheels().length > 0, 'the wheels');
    await app.settle();
    assert.equal(findPulledDown(app.views, wheels()[0]!), 'scroller');
  });
});
