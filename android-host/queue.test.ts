import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('a row of the queue is dragged over two others', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn('ines@example.com'); // has a long queue
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets });
  const getQueue = () => app.stops().flatMap((stop) => /^adjustable: Reorder (.+)$/.exec(stop)?.[1] ?? []);
  const getSheetTop = () => app.views.boundsOf(app.find('Episode queue')!).y;

  await app.tap('mini-player-open');
  await app.tap('player-queue');
  await app.waitFor(() => getQueue().length > 3, 'the queue');
  await app.settleViews();
  const [first, second, third] = getQueue();
  const sheetTop = getSheetTop();

  const handle = await app.waitFor(() => app.placeOf(`Reorder ${first}`), 'the handle');
  app.finger.down(handle);
  await app.see('lifted-row');
  for (let way = 10; way <= 160; way += 10) {
    app.finger.move({ ...handle, y: handle.y + way });
    await app.settle();
  }
  assert.equal(getSheetTop(), sheetTop, 'the sheet stands still');
  app.finger.up();
  await app.waitFor(() => getQueue().slice(0, 3).join() === [second, third, first].join(), 'the new order');

  await app.settleViews();
  const change = (await service.requests()).find(({ method }) => method === 'PUT');
  assert.equal(change?.template, '/api/user/playlist/items');
  assert.deepEqual((change.body as { order: object }).order, { location: 3, seq: 1102 });
});
