// The back key while a sheet is still sliding in: the library listens for it only after "did present".
import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import type { ViewNode } from './views/viewTree';

test('the back key closes a sheet that is still opening, not the page below it', { timeout: 120_000 }, async (t) => {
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
  const more = views.all().find((v) => v.props.accessibilityLabel === 'More actions')!;
  app.views.tap(more);
  await app.waitFor(() => sheets().length > 0, 'a sheet');
  await app.settle();
  const log: string[] = [];
  const where = () => `page: ${app.find('Replace queue') ? 'list' : 'left'}, sheets in the tree: ${sheets().length}`;
  log.push(
    `sheet asked to open, not yet "did present" -> ${where()}, initialDetentIndex ${sheets()[0]?.props.initialDetentIndex}`,
  );
  const before = app.calls.length;
  app.back();
  await app.settle();
  await new Promise((r) => void (globalThis as any).setTimeout(r, 500));
  log.push(`after the back key -> ${where()}`);
  log.push(
    'native calls: ' +
      app.calls
        .slice(before)
        .map((c: any) => c.method)
        .filter((m: string) => /Back|dismiss|exit/i.test(m))
        .join(', '),
  );
  assert.deepEqual(log, []);
});
