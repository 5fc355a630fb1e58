import assert from 'node:assert/strict';
import test from 'node:test';
import { setTimeout as pause } from 'node:timers/promises';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

const FORM = { feedbackFormUrl: 'https://forms.example.com', feedbackFormGeneral: 'abc123' };

test('sheets, the finger and the back key', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/library', settings: { ...service.settings, ...FORM }, secrets });
  const isInSheet = (tag: number): boolean => {
    const view = app.views.get(tag);
    const parent = view && app.views.parentOf(view);
    return view?.name === 'TrueSheetView' || (parent !== undefined && isInSheet(parent.tag));
  };
  await app.tap('library-kind-lists');
  await app.tap('Morning Shelf');
  await app.see('Replace queue');

  await t.test('the back key closes a sheet that is still opening, not the page below it', async () => {
    await app.tap('More actions');
    await app.waitFor(() => app.find('more-actions-sheet'), 'the menu');
    app.back();
    await app.seeNo('more-actions-sheet');
    await app.see('Replace queue');
  });

  await t.test('who taps on while a form slides out saves it once', async () => {
    app.open('/lists/new');
    const name = await app.waitFor(
      () => app.views.all().find(({ props }) => props.placeholder === 'List name'),
      'the name of a list',
    );
    await app.tap(name);
    app.views.emit(name, 'topChange', { text: 'Rainy days', eventCount: 1 });
    const save = await app.waitFor(() => app.placeOf('Save'), 'the button');
    while (app.find('Save')) {
      app.finger.down(save);
      app.finger.up();
      await pause(20);
    }
    await app.see('Rainy days');
    const saved = (await service.requests()).filter(
      ({ method, path }) => `${method} ${path}` === 'POST /api/user/lists',
    );
    assert.equal(saved.length, 1);
    app.back();
    await app.see('Replace queue');
  });

  await t.test('a pull on an inner page is no step back', async () => {
    await app.tap('More actions');
    await app.tap('Edit');
    await app.tap('Choose an icon');
    await app.seeNo('Save');
    await app.swipe('Choose an icon', { y: 60 });
    await app.settle();
    assert.equal(app.find('Save'), undefined);
    app.back();
    await app.see('Save');
    app.back();
    await app.seeNo('Save');
  });

  await t.test('after its content was scrolled, the first pull on the header closes the sheet', async () => {
    await app.tap('mini-player-open');
    await app.tap('player-speed');
    const title = await app.see('Playback speed');
    const scroller = app.views.all().find(({ name, tag }) => name === 'RCTScrollView' && isInSheet(tag))!;
    await app.swipe(scroller, { y: -80 });
    await app.settle();
    await app.swipe(title, { y: 200 });
    await app.seeNo('Playback speed');
    app.back();
  });

  await t.test('after a link has opened a page over a sheet, toasts are seen', async () => {
    await app.tap('More actions');
    await app.see('more-actions-sheet');
    app.open('/collections/51');
    await app.tap('Add all to queue');
    await app.see('toast');
  });

  await t.test('scrolling in the feedback form doesn’t close it', async () => {
    app.open('/you');
    await app.tap('Feedback');
    const data = JSON.stringify({ event: 'Tally.FormLoaded', payload: { formId: FORM.feedbackFormGeneral } });
    app.views.emit(await app.see('feedback-webview'), 'topMessage', { data });
    await app.swipe('feedback-webview', { y: 60 });
    await app.settle();
    await app.see('feedback-webview');
    app.back();
    await app.seeNo('feedback-webview');
  });

  assert.deepEqual(app.problems, []);
});
