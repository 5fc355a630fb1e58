import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

const FORMS = 'https://forms.example.com';

test('an update, a form and the end of a session on a phone', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({
    path: '/you',
    settings: {
      ...service.settings,
      androidUpdateChannel: 'stable',
      appVariant: 'production',
      feedbackFormEpisode: 'e1',
      feedbackFormGeneral: 'g1',
      feedbackFormUrl: FORMS,
    },
    secrets,
  });
  await app.see('Version 9.9.0 (999999)');
  await app.tap('android-update-download');
  await app.seeNo('Version 9.9.0 (999999)');
  const opened = app.calls.filter(({ method }) => method === 'openURL').map(({ args }) => args[0]);
  assert.deepEqual(opened, ['https://www.example.com/download/sonivex-9.9.0.apk']);

  await app.tap('Feedback');
  const form = await app.see('feedback-webview');
  const { html } = (form.props as { newSource: { html: string } }).newSource;
  assert.match(html, /frame\.src = "https:\/\/forms\.example\.com\/embed\/g1\?hideTitle=1&alignLeft=1&url=/);
  assert.match(html, /&email=mira%40example\.com&version=1\.0\.0%281%29&userAgent=Sonivex\+RN\+%28android\+35%29"/);
  app.back();
  await app.seeNo('feedback-webview');

  app.open('/you');
  await app.tap('Sign out');
  await app.see('Sign in');
  assert.equal('sonivex.session' in secrets, false);
  assert.deepEqual(app.problems, []);
});
