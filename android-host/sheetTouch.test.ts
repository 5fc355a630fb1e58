import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

const FORM = { feedbackFormUrl: 'https://forms.example.com', feedbackFormGeneral: 'abc123' };

test('a sheet and its content share the finger', { timeout: 90_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/you', settings: { ...service.settings, ...FORM }, secrets });

  await t.test('scrolling in the feedback form doesn’t close it', async () => {
    await app.tap('Feedback');
    const data = JSON.stringify({ event: 'Tally.FormLoaded', payload: { formId: FORM.feedbackFormGeneral } });
    app.views.emit(await app.see('feedback-webview'), 'topMessage', { data });
    await app.swipe('feedback-webview', { y: 60 });
    await app.settle();
    await app.see('feedback-webview');
    app.back();
    await app.seeNo('feedback-webview');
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
  });

  const isInSheet = (tag: number): boolean => {
    const view = app.views.get(tag);
    const parent = view && app.views.parentOf(view);
    return view?.name === 'TrueSheetView' || (parent !== undefined && isInSheet(parent.tag));
  };
});
