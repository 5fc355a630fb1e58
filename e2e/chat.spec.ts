import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

const CHAT = '/episodes/ep-1101/chat';
const FIELD = 'Ask about this episode…';

async function ask(app: App, question: string): Promise<void> {
  await app.type(question, FIELD);
  await app.tap('Send');
}
const getDistanceToEnd = (app: App) =>
  app
    .find('chat-messages')
    .evaluate(({ clientHeight, scrollHeight, scrollTop }) => Math.round(scrollHeight - scrollTop - clientHeight));
const getSentMessages = async (app: App) =>
  (await app.requests())
    .filter(({ path }) => path === '/api/ai/chat')
    .map(({ body }) => (body as { messages: { content: string }[] }).messages.map(({ content }) => content));

journey('a question about an episode leads to the moment that answers it', async ({ app }) => {
  await app.signIn();
  await app.open('/episodes/1101');
  await app.tap('Chat');
  await app.see('Find standout moments', 'Unpack trade-offs & tensions', 'Turn into an action checklist');
  await app.see('Explain core concepts simply');
  const answer = await app.holdBack('POST', /\/api\/ai\/chat$/);
  await app.tap('Find standout moments');
  await app.see('Thinking...');
  answer();
  await app.see('Copy');
  await app.seeNo('Jump to latest');

  // The answer is longer than the screen.
  await app.fling('down', { distance: 600 });
  await app.tap(app.page.getByRole('link', { name: '4:20' }));
  await app.see(app.find('episode-transcript-list').getByText('Every bay is a bathtub').first());
  await expect(app.find('chat-composer')).toBeHidden();

  await app.tap('episode-compact-chat-button');
  await app.see('Copy');
  await expect(app.page.getByText(/^Find the most memorable moments/)).toHaveCount(1);
  await app.tap('Clear');
  await app.see('Clear chat history?');
  await app.tap(app.page.getByText('Clear', { exact: true }));
  await app.see('Find standout moments');
});

journey('whoever scrolls up reads in peace while the answer goes on', async ({ app }) => {
  await app.signIn();
  await app.open(CHAT);
  await ask(app, 'A long answer, please');
  await expect.poll(() => app.find('chat-messages').evaluate((list) => list.scrollTop)).toBeGreaterThan(600);
  expect(await getDistanceToEnd(app)).toBeLessThan(64);

  await app.swipe('down', { distance: 300 });
  await app.see('Jump to latest');
  const offset = await app.find('chat-messages').evaluate((list) => list.scrollTop);
  const distance = await getDistanceToEnd(app);
  await expect.poll(() => getDistanceToEnd(app)).toBeGreaterThan(distance + 100);
  expect(await app.find('chat-messages').evaluate((list) => list.scrollTop)).toBe(offset);

  await app.tap('Jump to latest');
  await app.seeNo('Jump to latest');
  await expect.poll(() => getDistanceToEnd(app)).toBeLessThan(64);
  await app.tap('Stop');
  await app.see('Copy');
});

journey('an answer can be stopped, and a failed one asked for again', async ({ app }) => {
  await app.signIn();
  await app.open(CHAT);
  await app.rule({ method: 'POST', path: '/api/ai/chat', hang: true });
  await ask(app, 'First');
  await app.see('Thinking...');
  await app.tap('Stop');
  await app.seeNo('Thinking...');

  await app.rule({ method: 'POST', path: '/api/ai/chat', status: 200, body: '', type: 'text/plain' });
  await ask(app, 'Second');
  await app.see('Chat failed');
  await app.tap('OK');
  await app.tap('Try again');
  await app.see('Copy');
  await app.seeNo('Try again');
  expect(await getSentMessages(app)).toEqual([['First'], ['First', 'Second'], ['First', 'Second']]);
});

journey('an answer requests no picture of another host, and every time in it is a link', async ({ app }) => {
  const answer = '![A map](https://a.test/1.png) ![B [1]](https://a.test/2.png)\n\n- [4:20]: Intro';
  const foreign: string[] = [];
  app.page.on('request', (request) => request.url().includes('a.test') && foreign.push(request.url()));
  await app.signIn();
  await app.open(CHAT);
  await app.rule({ method: 'POST', path: '/api/ai/chat', body: `0:${JSON.stringify(answer)}\n`, type: 'text/plain' });
  await ask(app, 'What does it look like?');
  await app.see(app.page.getByRole('link', { name: 'A map' }), app.page.getByRole('link', { name: '4:20' }));
  await app.see('Copy');
  expect(foreign).toEqual([]);
});
