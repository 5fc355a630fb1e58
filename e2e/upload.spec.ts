import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';
import { createRecording } from './recording';

const choose = async (app: App, name: string, seconds = 75) => {
  const picker = app.page.waitForEvent('filechooser');
  await app.tap('upload-choose-file');
  await (await picker).setFiles({ name, mimeType: 'audio/wav', buffer: await createRecording(seconds) });
};

journey('a recording becomes an episode', async ({ app }) => {
  await app.signIn();
  await app.open('/upload');
  await choose(app, 'Talk_on_the_pier.wav');
  await app.see('1:15 · 1.7 MB · Ready to save');
  await expect(app.find('Title')).toHaveValue('Talk on the pier');

  await app.tap('Save and start processing');
  await app.see('Save and start AI processing?');
  await app.tap('Save and process');
  await app.see('Choose audio file', 'Talk on the pier');
});
