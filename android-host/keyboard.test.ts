import assert from 'node:assert/strict';
import test from 'node:test';
import texts from '../src/locales/en/auth';
import { buildAppConfirmHandoff } from '../src/core/links/appLinks';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import type { ViewNode } from './views/viewTree';

test('the keyboard hides nothing that a field needs', { timeout: 180_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/sign-in',
    settings: { ...service.settings, feedbackFormGeneral: 'g1', feedbackFormUrl: 'https://forms.example.com' },
    screen: { width: 360, height: 740, fontScale: 1.3 },
  });
  const { keyboard } = app.views;
  const keyboardUp = () => app.waitFor(() => keyboard.height > 0, 'the keyboard');
  const keyboardDown = () => app.waitFor(() => keyboard.height === 0, 'no keyboard');
  const inSight = (name: string) => app.waitFor(() => app.isInSight(name), `${name} above the keyboard`);
  const tapField = async (placeholder: string) => {
    const isMeant = ({ name, props }: ViewNode) => name === 'AndroidTextInput' && props.placeholder === placeholder;
    await app.tap(await app.waitFor(() => app.views.all().find(isMeant), placeholder));
    await keyboardUp();
  };

  await t.test('"go" without a password: the error and the button are in sight', async () => {
    await app.tap('Sign in with password');
    await app.write('auth-email', 'mira@example.com');
    await app.tap('auth-password');
    await keyboardUp();
    app.views.emit(keyboard.field!, 'topSubmitEditing', { text: '' });
    await inSight(texts.passwordRequired);
    await inSight('auth-submit');
  });

  app.open(buildAppConfirmHandoff({ token_hash: 'th-signin', type: 'magiclink' }, 'beta')!.appUrl);
  await app.see('tab-you');

  await t.test('a sheet shows the button of its form', async () => {
    app.open('/account');
    await app.tap('Delete account');
    await keyboardUp();
    await inSight('Delete account');
    app.open('/lists/new');
    await tapField('What belongs in this list?');
    await inSight('Save');
  });

  await t.test('a sheet over a page puts it away, and gives it back', async () => {
    app.open('/library');
    await app.tap('Search episodes or podcasts');
    await keyboardUp();
    await app.tap('More actions for How Tides Keep Time');
    await app.see('more-actions-sheet');
    await keyboardDown();
    app.back();
    await keyboardUp();
    app.back();
    await keyboardDown();
    await app.tap('Cancel');
  });

  await t.test('what is asked in a conversation stands above it', async () => {
    app.open('/episodes/ep-1101/chat');
    await app.write('Ask about this episode…', 'Why?');
    await keyboardUp();
    await inSight('Send');
    // The first pull closes only the keyboard.
    await app.swipe('How Tides Keep Time', { y: 40, ms: 400 });
    await keyboardDown();
    await inSight('Send');
    app.back();
  });

  await t.test('scrolling closes it', async () => {
    app.open('/import');
    await tapField('https://…');
    await app.swipe('import-url', { y: -100 });
    await keyboardDown();
  });

  await t.test('a web page ends above it', async () => {
    app.open('/you');
    await app.tap('Feedback');
    const page = await app.see('feedback-webview');
    const data = JSON.stringify({ event: 'Tally.FormLoaded', payload: { formId: 'g1' } });
    app.views.emit(page, 'topMessage', { data });
    keyboard.showForPage();
    await keyboardUp();
    await inSight('feedback-webview');
    app.back();
    await keyboardDown();
  });

  await t.test('the tab bar is there again when Android has closed the screens under it', async () => {
    app.open('/search');
    await keyboardUp();
    app.closeScreens();
    await app.seeNo('Search');
    app.reopenScreens();
    await app.see('tab-you');
  });
  assert.deepEqual(app.problems, []);
});
