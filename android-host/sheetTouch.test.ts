// After a touch that scrolled a sheet's content, Android sends "touch cancel", not "touch end".
import assert from 'node:assert/strict';
import test from 'node:test';
import { setTimeout } from 'node:timers';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import type { ViewNode } from './views/viewTree';

test('a sheet can be dragged again after its content was scrolled', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets });
  const { views } = app;
  await app.tap('mini-player-open');
  await app.tap('player-speed');
  await app.see('Playback speed');
  await app.settle();
  const inside = (node: ViewNode): ViewNode[] => [node, ...node.children.flatMap(inside)];
  const sheet = () =>
    views
      .all()
      .filter((v) => v.name === 'TrueSheetView' && inside(v).some((n) => n.props.text === 'Playback speed'))[0]!;
  const scroller = () => inside(sheet()).find((v) => /ScrollView/.test(v.name))!;
  const touch = (view: ViewNode, end: 'topTouchEnd' | 'topTouchCancel') => {
    const one = {
      identifier: 1,
      target: view.tag,
      pageX: 9,
      pageY: 9,
      locationX: 1,
      locationY: 1,
      timestamp: Date.now(),
      force: 1,
    };
    views.emit(view, 'topTouchStart', { touches: [one], changedTouches: [one], targetTouches: [one] });
    const during = sheet().props.draggable;
    views.emit(view, end, { touches: [], changedTouches: [one], targetTouches: [] });
    return during;
  };
  const log: any[] = [];
  log.push(['at the start', sheet().props.draggable]);
  views.scroll(scroller(), 60);
  log.push(['during a touch in scrolled content', touch(scroller(), 'topTouchEnd')]);
  await app.settle();
  log.push(['after a tap there (touch end)', sheet().props.draggable]);
  touch(scroller(), 'topTouchCancel');
  await app.settle();
  await new Promise((r) => void setTimeout(r, 1500));
  log.push(['1.5 s after a scroll there (touch cancel)', sheet().props.draggable]);
  const title = inside(sheet())
    .filter((v) => v.name === 'RCTText')
    .find((v) => inside(v).some((n) => n.props.text === 'Playback speed'))!;
  log.push(['when the next finger comes down on the sheet’s title', sheet().props.draggable]);
  log.push(['after the script has heard of it', touch(title, 'topTouchEnd') ?? 'default (true)']);
  await app.settle();
  log.push(['when the finger after that comes down', sheet().props.draggable]);
  assert.deepEqual(
    log.map(([when, value]: any) => `${when}: ${value}`),
    [],
  );
});
