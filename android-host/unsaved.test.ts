import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import type { ViewNode } from './views/viewTree';

test('a link meets what the listener has begun', { timeout: 90_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/lists/21', settings: service.settings, secrets });

  await t.test('a question ends when another page covers its own', async () => {
    await app.tap('More actions');
    await app.tap('Delete list');
    await app.see('Delete this list?');
    app.open('/collections/51');
    await app.see('Add all to queue');
    await app.seeNo('Delete this list?');
    assert.ok(!(await service.requests()).some(({ method }) => method === 'DELETE'));
  });

  await t.test('a half-written list is asked for', async () => {
    app.open('/lists/new');
    const isName = ({ name, props }: ViewNode) => name === 'AndroidTextInput' && props.accessibilityLabel === 'Name';
    await app.write(await app.waitFor(() => app.views.all().find(isName), 'the name'), 'Road trip');
    await app.settle();
    await app.swipe('Create a list', { y: 100 });
    await app.tap('Cancel');
    await app.seeNo('Discard changes?');
    app.open('/episodes/1101');
    await app.tap('Cancel');
    await app.seeNo('Discard changes?');
    await app.see('Save');
    app.open('/episodes/1101');
    await app.tap('Discard');
    await app.see('scrollable-tab-transcript');
    await app.seeNo('Save');
  });

  assert.deepEqual(app.problems, []);
});
