import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';
import { createRecording } from './recording';

/** Wide enough that the tabs stay in sight. */
const TABLET = { width: 1100, height: 800 };
const READY = '1:15 · 1.7 MB · Ready to save';

const choose = async (app: App, name: string) =>
  app.pickFile('upload-choose-file', { name, mimeType: 'audio/wav', buffer: await createRecording(75) });

async function save(app: App): Promise<void> {
  await app.tap('Save and start processing');
  await app.tap('Save and process');
}

/** The episodes of the uploaded files; null for a file that nobody needs. */
const seeStored = (app: App, titles: (string | null)[]) =>
  expect.poll(async () => (await app.uploads()).map(({ savedAs }) => savedAs)).toEqual(titles);

const slow = { delayMs: 1500 };
const target = { method: 'GET', path: '/api/user/upload-audios/audio' };
const send = { method: 'PUT', path: '/uploads/' };
const finalize = { method: 'POST', path: '/api/user/upload-audios' };
const remove = { method: 'DELETE', path: '/api/user/upload-audios/audio' };

journey('a recording becomes an episode, and its title comes from its name', async ({ app }) => {
  await app.signIn();
  await app.open('/dashboard/episodes/upload');
  await choose(app, 'notes.txt');
  await app.see('Choose an MP3, WAV, or M4A audio file.');
  await choose(app, 'Talk_on_the_pier.wav');
  await app.see(READY);
  await expect(app.find('Title')).toHaveValue('Talk on the pier');
  const answer = await app.holdBack(finalize.method, /\/api\/user\/upload-audios$/);
  await save(app);
  await app.back();
  await app.see('Saving your episode…');
  answer();
  await app.see('Choose audio file', 'Talk on the pier');
  await seeStored(app, ['Talk on the pier']);
});

journey('what is given up while the service is slow leaves no file there', async ({ app }) => {
  await app.signIn();
  await app.open('/upload');
  await app.rule({ ...target, ...slow });
  await choose(app, 'first.wav');
  await app.tap('Cancel');

  await app.rule({ ...send, ...slow });
  await app.rule({ ...remove, status: 500 });
  await choose(app, 'second.wav');
  await app.see('100% uploaded');
  await app.tap('Cancel');

  await app.rule({ ...send, breakOff: true });
  await choose(app, 'third.wav');
  await app.tap('Try again');
  await app.see(READY);
  await choose(app, 'fourth.wav');
  await app.see(READY, 'fourth.wav');
  await seeStored(app, [null]);

  // Saved, although its answer is lost: the app looks for the episode, and makes no second one.
  await app.rule({ ...finalize, breakOff: true });
  await save(app);
  await app.see('Choose audio file', 'fourth');
  await seeStored(app, ['fourth']);
  await expect(app.page.getByText('fourth', { exact: true })).toHaveCount(1);
});

journey('leaving with a file asks first, and does what was held back', async ({ app }) => {
  await app.page.setViewportSize(TABLET);
  await app.signIn();
  await app.open('/library');
  await app.tap('Upload');
  await choose(app, 'talk.wav');
  await app.see(READY);
  await Promise.all([app.back(), app.back()]); // the second one must not answer the question
  await app.see('Discard changes?');
  await app.tap(app.page.getByTestId('dialog').getByRole('button', { name: 'Cancel' }));
  await app.see(READY);
  await app.tap('Home');
  await app.tap('Discard');
  await app.see('Collections');
  await seeStored(app, []);
});

journey('signing out takes an unsaved file back', async ({ app }) => {
  await app.page.setViewportSize(TABLET);
  await app.signIn();
  await app.open('/upload');
  await choose(app, 'talk.wav');
  await app.see(READY);
  await seeStored(app, [null]);
  await app.tap('You');
  await app.tap('Sign out');
  await app.see('Sign in before uploading your own audio.');
  await seeStored(app, []);
});
