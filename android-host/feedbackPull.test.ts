// Scrolling back up inside the feedback form (You > Feedback), by the sheet library's own rule.
import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp, type AndroidApp } from './androidApp';
import { startLocalService } from './localService';
import type { ViewNode } from './views/viewTree';

const FORM = { feedbackFormUrl: 'https://forms.example.com', feedbackFormGeneral: 'abc123' };
const inside = (node: ViewNode): ViewNode[] => [node, ...node.children.flatMap(inside)];

/**
 * TrueSheetCoordinatorLayout.dispatchTouchEvent and TrueSheetViewController.coordinatorLayoutDidPullDown (4.2.1): a finger that
 * moved down by more than 24 dp, while the sheet stood still and no Android view under the finger could scroll up, is
 * a refused dismissal. What scrolls inside a web page is no Android view.
 */
function pullDown(app: AndroidApp, target: ViewNode, distance: number): boolean {
  const sheet = app.views.all().find((v) => v.name === 'TrueSheetView' && inside(v).some((n) => n.tag === target.tag))!;
  const { dismissible = true, draggable = true } = sheet.props;
  const canScrollUp = inside(sheet)
    .filter((v) => /ScrollView/.test(v.name) && inside(v).some((n) => n.tag === target.tag))
    .some((v) => app.views.boxOf(v).scroll.y > 0);
  if (dismissible || !draggable || canScrollUp || distance <= 24) return false;
  app.views.emit(sheet, 'topDismissAttempt');
  return true;
}

test('the feedback form stays open while somebody scrolls in it', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/you', settings: { ...service.settings, ...FORM }, secrets });
  await app.tap('Feedback');
  const form = await app.see('feedback-webview');
  await app.settle();
  const wasAttempt = pullDown(app, form, 40);
  await app.settle();
  await new Promise((done) => void (globalThis as any).setTimeout(done, 800));
  assert.deepEqual(
    { wasAttempt, formIsOpen: app.find('feedback-webview') !== undefined },
    { wasAttempt: false, formIsOpen: true },
  );
});
