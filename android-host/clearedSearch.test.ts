import console from 'node:console';
import process from 'node:process';
import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

const PAGE = process.env.PAGE ?? '/library';
const LIST = process.env.LIST ?? 'library-episodes';
const ROW = new RegExp(process.env.ROW ?? '^episode-\\d+$');
const SEARCH = process.env.SEARCH ?? 'Search episodes or podcasts';

/** On a phone, a list whose search is cleared shows its first rows. Needs `nativeScroll.patch`. */
test('a list that was scrolled shows its first rows when its search is cleared', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: PAGE, settings: service.settings, secrets });
  const { native } = app.views;
  const all = () => app.views.all();
  const list = () =>
    all()
      .filter(({ name, props }) => name === 'RCTScrollView' && props.testID === LIST)
      .at(-1)!;
  const labelled = (label: string) =>
    all()
      .filter(({ props }) => props.accessibilityLabel === label)
      .at(-1)!;
  /** The rows within the window, by their place in it. */
  const shown = () => {
    const { height: window } = app.views.boxOf(list());
    const offset = native.offsetOf(list());
    const rows = all()
      .filter(({ props }) => ROW.test(props.testID ?? ''))
      .flatMap((view) => {
        let top = -offset;
        for (let tag: number | null = view.tag; tag !== list().tag;) {
          if (tag === null) return [];
          const box: { y: number; parent: number | null } = app.views.boxes.get(tag)!;
          top += box.y;
          tag = box.parent;
        }
        return [{ id: view.props.testID as string, top: Math.round(top), height: app.views.boxOf(view).height }];
      });
    return {
      offset: Math.round(offset),
      window,
      rows: rows
        .filter(({ top, height }) => top + height > 0 && top < window)
        .sort((a, b) => a.top - b.top)
        .map(({ id, top }) => `${id}@${top}`),
    };
  };
  const scrollTo = async (to: number) => {
    const from = native.offsetOf(list());
    for (let step = 1; step <= 20; step++) {
      native.drag(list(), from + ((to - from) * step) / 20);
      await wait(20);
    }
    await wait(600);
  };
  await app.waitFor(() => list(), LIST);
  await wait(1500);
  const atFirst = shown();
  app.views.tap(labelled(SEARCH));
  await wait(500);
  const field = all()
    .filter(({ name, props }) => name === 'AndroidTextInput' && props.accessibilityLabel === SEARCH)
    .at(-1)!;
  app.views.emit(field, 'topChange', { text: process.env.QUERY ?? 'ing', eventCount: 1 });
  await wait(200);
  app.views.tap(labelled('Confirm'));
  await wait(1500);
  await scrollTo(Number(process.env.TO ?? 900));
  console.log('results, scrolled', shown());
  native.log.length = 0;
  app.views.tap(labelled('Clear search'));
  await wait(2000);
  console.log('cleared', shown(), native.log);
  assert.deepEqual(shown().rows, atFirst.rows);
});
