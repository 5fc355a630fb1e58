import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import type { ViewNode } from './views/viewTree';

test('a finger moves what it touches, and nothing else', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/lists/21', settings: service.settings, secrets });

  await t.test('a button works again after it was disabled', async () => {
    await app.tap('Play'); // disabled while the episode loads
    await app.tap('Pause');
    await app.see('Play');
  });

  await t.test('a tap on the seek bar seeks', async () => {
    await app.tap('mini-player-open');
    const before = app.calls.length;
    await app.tap('player-seek');
    await app.waitFor(() => app.calls.slice(before).some(({ method }) => method === 'seekTo'), 'a jump');
  });

  await t.test('a calm swipe moves a row of the queue', async () => {
    await app.tap('player-queue');
    assert.deepEqual(await app.swipe('queue-row-1117', { x: -100 }), ['RCTView']);
  });

  await t.test('the wheels of "Jump to time" turn back', async () => {
    app.open('/episodes/1101');
    await app.tap('scrollable-tab-transcript');
    const tools = await app.see('episode-transcript-tools');
    await app.tap(tools.children.find(({ props }) => props.accessibilityLabel === 'More actions')!);
    await app.tap('Jump to time');
    const isColumn = ({ props }: ViewNode) => props.accessibilityLabel === 'Minutes';
    const column = await app.waitFor(() => app.views.all().find(isColumn), 'the minutes');
    const wheel = column.children.flatMap((child) => child.children).find(({ name }) => name === 'RCTScrollView')!;
    await app.swipe(wheel, { y: -120 });
    const offset = app.views.scrollers.offsetOf(wheel);
    assert.ok(offset > 0);
    await app.swipe(wheel, { y: 60 });
    assert.ok(app.views.scrollers.offsetOf(wheel) < offset);
  });

  await t.test('a swipe over the mini player leaves the list behind it alone', async () => {
    app.open('/lists/21');
    await app.see('episode-1401');
    assert.deepEqual(await app.swipe('mini-player', { x: -300, from: [0.9, 0.05] }), []);
    await app.settle();
    const removals = (await service.requests()).filter(({ method }) => method === 'DELETE');
    assert.deepEqual(removals, []);
  });

  await t.test('a finger that has opened the menu of a row no longer swipes the row', async () => {
    const start = await app.waitFor(() => app.placeOf('Onions, Forty Minutes'), 'the row');
    app.finger.down(start);
    await app.see('more-actions-sheet');
    await app.settle();
    for (let x = 0; x <= 120; x += 20) app.finger.move({ x: start.x - x, y: start.y });
    assert.equal(app.finger.followers.length, 0);
    app.finger.up();
    app.back();
    await app.seeNo('more-actions-sheet');
  });

  await t.test('a double press opens a question, and does not answer it', async () => {
    app.open('/lists/21');
    await app.see('Replace queue');
    const button = app.placeOf('Replace queue')!;
    const press = () => {
      app.finger.down(button);
      app.finger.up();
    };
    press();
    await app.see('Replace episode queue?');
    press();
    await app.settle();
    await app.see('Replace episode queue?');
    // Later, a tap beside the question closes it.
    await app.waitFor(() => app.finger.touchedAt(button)[0]?.node.props.testID === 'dialog-scrim', 'the scrim');
    press();
    await app.seeNo('Replace episode queue?');
  });

  await t.test('the actions below a title stand in one row, and leave the page free between them', async () => {
    const getMiddle = async (target: string) => {
      const { y, height } = app.views.boundsOf(await app.see(target));
      return Math.round(y + height / 2);
    };
    app.open('/episodes/1101');
    assert.equal(await getMiddle('episode-export-button'), await getMiddle('episode-play'));
    const { x } = app.views.boundsOf(await app.see('episode-export-button'));
    const gap = { x: x - 4, y: await getMiddle('episode-export-button') };
    await app.settle();
    app.finger.down(gap);
    for (const way of [10, 20, 40]) app.finger.move({ ...gap, y: gap.y - way });
    assert.deepEqual(
      app.finger.followers.map(({ name }) => name),
      ['RCTScrollView'],
      'a finger between them scrolls the page',
    );
    app.finger.up();
    app.open('/podcasts/11');
    assert.equal(await getMiddle('Starred'), await getMiddle('Following'));
  });

  await t.test('a finger on the words of a header scrolls the page', async () => {
    for (const [path, words, page] of [
      ['/podcasts/11', 'Ada Berg and Jonas Field', 'podcast-episodes'],
      ['/collections/51', 'Curated collection · 5 episodes · 49 min', 'collection-episodes'],
      ['/lists/21', 'Shared', 'list-items'],
      ['/clips/301', 'When the harbour holds its breath', 'screen-clip'],
    ] as const) {
      app.open(path);
      await app.see(page);
      const { x, y, width, height } = app.views.boundsOf(await app.see(words));
      const start = { x: x + width / 2, y: y + height / 2 };
      await app.settle();
      app.finger.down(start);
      for (const way of [10, 20, 40]) app.finger.move({ ...start, y: start.y - way });
      assert.deepEqual(
        app.finger.followers.map(({ name }) => name),
        ['RCTScrollView'],
      );
      app.finger.up();
    }
  });
});
