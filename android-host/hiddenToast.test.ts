// A link opens a page while a sheet is open. Where is the next toast drawn?
import assert from 'node:assert/strict';
import process from 'node:process';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import type { ViewNode } from './views/viewTree';

/** WITH_SHEET=0 shows it without an open sheet. */
const wanted = process.env.WITH_SHEET !== '0';

test('a toast of the front page is drawn above the front page', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets });
  const { views } = app;
  const inside = (node: ViewNode): ViewNode[] => [node, ...node.children.flatMap(inside)];
  const sheets = () => views.all().filter((v) => v.name === 'TrueSheetView' && inside(v).length > 3);
  await app.tap('library-kind-lists');
  await app.tap('Morning Shelf');
  await app.see('Replace queue');
  await app.settle();
  const withSheet = wanted;
  if (withSheet) {
    app.views.tap(views.all().find((v) => v.props.accessibilityLabel === 'More actions')!);
    await app.waitFor(() => sheets().length > 0, 'a sheet');
    views.emit(sheets()[0]!, 'topDidPresent', { index: 0, position: 500, detent: 0.4 });
    await app.settle();
  }
  app.open('/collections/51');
  await app.see('Add all to queue');
  await app.settle();
  await app.tap('Add all to queue');
  const toast = await app.see('toast');
  const path = (roots: ViewNode[], trail: string[] = []): string[] | null => {
    for (const node of roots) {
      const here = [
        ...trail,
        node.name +
          (node.props.testID ? '#' + node.props.testID : '') +
          (node.props.screenId ? '@' + node.props.screenId : ''),
      ];
      if (node.tag === toast.tag) return here;
      const found = path(node.children, here);
      if (found) return found;
    }
    return null;
  };
  const trail = [...views.surfaces.values()].map((r) => path(r)).find(Boolean)!;
  const screens = trail.filter((n) => /RNSScreen|TrueSheet|StackView/.test(n));
  // The covered page is taken out of the window, and its overlay with it.
  assert.deepEqual(screens, []);
});
