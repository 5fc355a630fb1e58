import assert from 'node:assert/strict';
import console from 'node:console';
import process from 'node:process';
import { setTimeout as wait } from 'node:timers/promises';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

/**
 * A listener who touches the conversation at its end goes on seeing its end. Needs `nativeScroll.patch`.
 * `EVENTS=ios` leaves the covered part out of the scroll events, as the app expects it.
 */
test('whoever has touched the conversation at its end still sees the end of the answer', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/episodes/ep-1101/chat', settings: service.settings, secrets });
  const { views } = app;
  const { native } = views;
  const all = () => views.all();
  const list = () =>
    all()
      .filter(({ name, props }) => name === 'RCTScrollView' && props.testID === 'chat-messages')
      .at(-1)!;
  const labelled = (label: string) =>
    all()
      .filter(({ props }) => props.accessibilityLabel === label)
      .at(-1)!;
  const composerHeight = () => {
    return views.boxOf(views.find('chat-composer')!).height;
  };
  await app.see('Find standout moments');
  const covered = composerHeight();
  native.insetOf = (view) => (view.props.testID === 'chat-messages' ? covered : 0);
  native.tellsInset = process.env.EVENTS !== 'ios';
  const getDistance = () => {
    const content = views.boxOf(list().children[0]!).height + native.insetOf(list());
    return Math.round(content - views.boxOf(list()).height - native.offsetOf(list()));
  };
  const ask = async (text: string) => {
    await app.waitFor(() => labelled('Send'), 'Send');
    views.emit(labelled('Ask about this episode…'), 'topChange', { text, eventCount: 1 });
    await wait(300);
    views.tap(labelled('Send'));
  };
  await ask('long');
  await app.waitFor(() => getDistance() >= 0 && native.offsetOf(list()) > 200, 'a scrolled conversation');
  const before = getDistance();
  const emit = (type: string) => views.emit(list(), type, native.eventOf(list()));
  emit('topScrollBeginDrag');
  const end = native.offsetOf(list());
  for (const way of [40, 80, 40, 0, -200]) {
    native.drag(list(), end - way);
    await wait(80);
  }
  emit('topScrollEndDrag');
  await wait(50);
  emit('topMomentumScrollEnd');
  const distances = [];
  for (let i = 0; i < 12; i++) {
    await wait(250);
    distances.push(getDistance());
  }
  console.log({
    covered: Math.round(covered),
    before,
    distances,
    pill: !!labelled('Scroll to latest') || !!app.find('Latest'),
    labels: all()
      .map(({ props }) => props.accessibilityLabel)
      .filter((l) => /atest|ottom/.test(l ?? '')),
  });
  assert.ok(distances.at(-1)! < 64, 'the end of the answer is out of sight');
});
