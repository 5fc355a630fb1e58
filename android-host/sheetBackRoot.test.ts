import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import type { ViewNode } from './views/viewTree';

test('back while a menu opens on a tab, and in the full player', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ settings: service.settings, secrets });
  const { views } = app;
  const inside = (node: ViewNode): ViewNode[] => [node, ...node.children.flatMap(inside)];
  const sheets = () => views.all().filter((v) => v.name === 'TrueSheetView' && inside(v).length > 3);
  const log: string[] = [];
  await app.tap('mini-player-open');
  await app.see('player-speed');
  await app.settle();
  await app.tap('player-speed');
  await app.see('Playback speed');
  await app.settle();
  const tag = app.find('episode-player')!.tag;
  const height = () => app.worklets.animatedProps.get(tag)?.height;
  log.push(`player height ${height()}, sheets ${sheets().length}`);
  app.back();
  await app.settle();
  await new Promise((r) => void (globalThis as any).setTimeout(r, 1200));
  log.push(`after back: player height ${height()}, sheets ${sheets().length}`);
  const before = app.calls.length;
  const more = views.all().find((v) => /^More actions for/.test(v.props.accessibilityLabel ?? ''));
  log.push('menu button on Home: ' + (more?.props.accessibilityLabel ?? 'none'));
  if (more) {
    views.tap(more);
    await app.waitFor(() => sheets().length > 0, 'a sheet');
    await app.settle();
    app.back();
    await app.settle();
    log.push(
      'calls after back: ' +
        app.calls
          .slice(before)
          .map((c: any) => c.method)
          .filter((m: string) => /back|exit|default/i.test(m))
          .join(', '),
    );
  }
  assert.deepEqual(log, []);
});
