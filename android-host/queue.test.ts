import assert from 'node:assert/strict';
import test from 'node:test';
import { until } from '../test/until';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('a finger on a row’s grip moves the row, and never the sheet', { timeout: 120_000 }, async (t) => {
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

  const change = await until(async () => (await service.requests()).find(({ method }) => method === 'PUT'));
  assert.equal(change.template, '/api/user/playlist/items');
  assert.deepEqual((change.body as { order: object }).order, { location: 3, seq: 1102 });

  await t.test('a pull that doesn’t wait for the row moves nothing', async () => {
    await app.swipe(`Reorder ${second}`, { y: 150 });
    await app.settleViews();
    assert.equal(app.find('Episode queue') && getSheetTop(), sheetTop);
  });

  await t.test('the sheet is free again', async () => {
    await app.swipe('Episode queue', { y: 150 });
    await app.seeNo('Episode queue');
  });

  await t.test('changed sections of Home aren’t in danger', async () => {
    app.open('/home-customize');
    await app.tap('Show Collections');
    await app.settleViews();
    await app.swipe('Reorder Collections', { y: 150 });
    await app.settleViews();
    assert.equal(app.find('Discard changes?'), undefined);
    await app.swipe('Customize home', { y: 150 });
    await app.see('Discard changes?');
  });
});
