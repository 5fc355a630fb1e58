import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test(
  'an answer is written while it arrives, whole letters only, and its times are links',
  { timeout: 60_000 },
  async (t) => {
    const service = await startLocalService();
    t.after(service.stop);
    const secrets = await service.signIn();
    const app = await launchAndroidApp({ path: '/episodes/ep-1101/chat', settings: service.settings, secrets });
    await app.see('Find standout moments');

    const getAnswer = () =>
      app.views
        .all()
        .map(({ props }) => (props as { markdown?: string }).markdown ?? '')
        .join('\n');
    const findLabelled = (label: string) => app.views.all().find(({ props }) => props.accessibilityLabel === label)!;
    const question = { text: 'Byte by byte, 潮', eventCount: 1 };
    app.views.emit(findLabelled('Ask about this episode…'), 'topChange', question);
    await app.settle();
    await app.tap(findLabelled('Send'));
    await app.see('Thinking...');
    await app.waitFor(() => getAnswer().includes('answers this'), 'the first words');
    assert.ok(!getAnswer().includes('To take away'), 'the end of the answer came with its beginning');
    await app.waitFor(() => getAnswer().includes('To take away'), 'the end of the answer');
    await app.see('Copy');
    assert.ok(!getAnswer().includes('\ufffd'));
    assert.match(getAnswer(), /\[`4:20`\]\(sonivex-timestamp:260\)/);
    assert.deepEqual(app.problems, []);
  },
);
