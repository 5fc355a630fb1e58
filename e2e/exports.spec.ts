import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

/** Some words of a sheet stand on the page behind it too. */
const within = ({ page }: App, part: string, text: string | RegExp) =>
  page.getByTestId(part).getByText(text, { exact: true }).filter({ visible: true }).first();

async function openNotion(app: App): Promise<void> {
  await app.tap('episode-export-button');
  await app.tap(within(app, 'episode-export', 'Notion'));
}

/** Sends to Notion, and closes the sheet before the service answers. The function given lets it answer. */
async function sendAndClose(app: App): Promise<() => void> {
  const answer = await app.holdBack('POST', /episode-export-tasks$/);
  await openNotion(app);
  await app.tap('Send to Notion');
  await app.tap(app.page.getByTestId('episode-export').getByLabel('Close').filter({ visible: true }).first());
  // In a browser, the back key belongs to the sheet until it has gone from the page.
  await expect(app.page.getByTestId('episode-export')).toHaveCount(0);
  return answer;
}

journey('an episode goes to Notion in the background, and its end is told', async ({ app }) => {
  await app.signIn();
  await app.open('/episodes/1102');
  await openNotion(app);
  await app.tap('Send to Notion');
  await app.see('Exporting to Notion');
  await app.tap('Done');
  await app.seeNo('Send to Notion');
  await app.advance(5000);
  await app.see('Sent to Notion');

  await openNotion(app);
  await app.tap('Send to Notion');
  await app.see('Already sent to Notion');
  await app.tap('Send again');
  await app.tap('Export tasks');
  await app.see('screen-export-tasks', 'The Lighthouse Ledger');
});

journey('clips go to Readwise, and those that are there already only when wanted', async ({ app }) => {
  await app.signIn();
  await app.open('/episodes/1126');
  await app.tap(app.page.getByRole('tab', { name: /^Clips/ }));
  await app.see('Export all');
  await app.tap(app.page.getByLabel('More actions').filter({ visible: true }).first());
  await app.tap(app.page.getByText('Export', { exact: true }).first());
  await app.tap('Send to Readwise');
  await app.see('Export complete', '1 exported · 0 skipped');
  await app.tap('Done');
  await app.seeNo('Export clip');

  await app.tap('Export all');
  await app.tap('Send to Readwise · 1 sent');
  await app.see('Some clips were already sent', 'Send 4 unsent', 'Send all 5');
  await app.tap('Send 4 unsent');
  await app.see('4 exported · 1 already sent · 0 not ready');
});

journey('who leaves the episode during a send is told that it has started', async ({ app }) => {
  await app.signIn();
  await app.open('/episodes/1102');
  const answer = await sendAndClose(app);
  await app.back();
  await app.see('screen-home');
  answer();
  await app.see(within(app, 'toast', 'Exporting to Notion'));
  await app.seeNo('dialog');
});

journey('an answer that comes over the open player leads to its page, too', async ({ app }) => {
  await app.signIn();
  await app.open('/episodes/1102');
  const answer = await sendAndClose(app);
  await app.tap('mini-player-open');
  await app.see('player-queue');
  answer();
  await app.tap('Export tasks');
  await app.see('screen-export-tasks');
  await app.seeNo('player-queue');
});

journey('an export whose answer is lost is made once', async ({ app }) => {
  const loseAnswer = (path: string) => app.rule({ method: 'POST', path, breakOff: true });
  await app.signIn();
  await app.open('/episodes/1102');
  await openNotion(app);
  await loseAnswer('/api/user/episode-export-tasks');
  await app.tap('Send to Notion');
  await app.see('Exporting to Notion');
  await app.tap('Done');
  await app.seeNo('Send to Notion');

  await app.tap('episode-export-button');
  await app.tap(within(app, 'episode-export', 'Readwise'));
  await loseAnswer('/api/user/send/readwise');
  await app.tap('Send to Readwise Reader');
  await app.see('Export complete', 'Open result');
  const sends = (await app.requests()).filter(
    ({ method, template }) => method === 'POST' && /export|send/.test(template),
  );
  // The task was asked for twice, with one id.
  expect(sends).toHaveLength(3);
  expect(new Set(sends.map(({ body }) => JSON.stringify(body))).size).toBe(2);

  await app.open('/episodes/1104');
  await app.tap('Process & export');
  await app.tap('process-export-submit');
  await loseAnswer('/api/user/episode-export-tasks');
  await app.tap(within(app, 'dialog', 'Process & export'));
  await app.see('Automatic export scheduled');
  await app.tap('Done');
  await app.seeNo('Process with AI');
});

journey('an export waits for the processing of its episode, and can be cancelled', async ({ app }) => {
  await app.signIn();
  await app.open('/episodes/1104');
  await app.tap('Process & export');
  await app.tap('process-export-submit');
  await app.tap(within(app, 'dialog', 'Process & export'));
  await app.see('Automatic export scheduled');
  await app.tap('View tasks');
  await app.see(within(app, 'screen-export-tasks', 'Waiting for processing'));
  await app.tap(within(app, 'screen-export-tasks', 'Cancel export'));
  await app.tap(within(app, 'dialog', 'Cancel export'));
  await app.see('Automatic export cancelled');
  await app.tap('Completed');
  await app.see(within(app, 'screen-export-tasks', 'Reading the Wind'), 'export-task-status-Cancelled');

  await app.open('/episodes/1106');
  await app.tap('Export when ready');
  await app.tap(within(app, 'process-export', 'Reader'));
  await app.tap('process-export-submit');
  await app.see('An automatic export already exists');
});

journey('a service that is not connected leads to the connections', async ({ app }) => {
  await app.signIn('theo@example.com');
  await app.open('/episodes/1102');
  await openNotion(app);
  await app.tap('Send to Notion');
  await app.see('Connection required');
  await app.tap('Open connections');
  await app.see('screen-connections');
  await app.back();
  await app.see('The Lighthouse Ledger');
  await app.seeNo('episode-export');

  const answerAfterSheet = await sendAndClose(app);
  answerAfterSheet();
  await app.tap('Open connections');
  await app.see('screen-connections');
  await app.back();

  // Who has left the episode is only told.
  const answerAfterPage = await sendAndClose(app);
  await app.back();
  await app.see('screen-home');
  answerAfterPage();
  await app.see('Connection required');
  await app.seeNo('Open connections');
});

journey('the sheet opens again for a press that follows its end at once', async ({ app }) => {
  await app.signIn();
  await app.open('/episodes/1102');
  await app.tap('episode-export-button');
  await app.see('episode-export');
  const press = await app.find('episode-export-button').evaluateHandle((button: HTMLElement) => ({
    isDone: new Promise<void>((resolve) => {
      const watcher = new MutationObserver(() => {
        if (document.querySelector('[data-testid=episode-export]')) return;
        watcher.disconnect();
        button.click();
        resolve();
      });
      watcher.observe(document, { childList: true, subtree: true });
    }),
  }));
  await app.back();
  await press.evaluate(({ isDone }) => isDone);
  await app.see('episode-export');
});

journey('an episode becomes a file, in the language and layout that were chosen', async ({ app }) => {
  await app.signIn();
  await app.open('/episodes/1101');
  await app.tap('episode-export-button');
  await app.tap('Subtitles');
  await app.tap(within(app, 'episode-export', 'Content'));
  await app.tap(within(app, 'episode-export', '한국어'));
  await app.tap('Bilingual');
  await app.tap('Translation first');
  const download = app.page.waitForEvent('download');
  await app.tap('Share subtitles (SRT)');
  expect((await download).suggestedFilename()).toBe('How Tides Keep Time.srt');
  const request = (await app.requests()).find(({ template }) => template === '/api/user/send/srt');
  expect(request?.query).toMatchObject({ translation: 'Korean', mixWithOriginLanguage: true, translationFirst: true });
});
