import type { ChatStreamOptions } from '../stream/createChatStream';
import { createConversation } from './createConversation';

const history = [
  { id: 2, role: 'assistant', content: 'Because of the Moon.' },
  { id: 1, role: 'user', content: 'Why are there tides?' },
];

/** A conversation whose requests the test answers. */
function open() {
  const requests: (ChatStreamOptions & { answer: (...pieces: string[]) => void; fail: () => void })[] = [];
  const answered = jest.fn();
  const conversation = createConversation({
    episodeId: 'ep-1',
    stream: (options) =>
      new Promise((resolve, reject) => {
        options.signal!.addEventListener('abort', () => reject(new Error('Aborted')));
        requests.push({
          ...options,
          answer: (...pieces) => {
            pieces.forEach(options.onText);
            resolve();
          },
          fail: () => reject(new Error('Broken')),
        });
      }),
    getFailureText: () => 'Please try again.',
    onAnswered: answered,
    onSettled: () => {},
    beforeFrame: (draw) => draw(),
  });
  const show = () => {
    const { saved, asked } = conversation.getState();
    return [...(saved ?? []), ...asked].map(({ content }) => content);
  };
  const getSent = (index: number) => requests[index]!.messages.map(({ content }) => content);
  return { answered, conversation, getSent, requests, show };
}

test('a question goes with the whole conversation, and its answer grows piece by piece', async () => {
  const { answered, conversation, getSent, requests } = open();
  conversation.showSaved(history);
  const done = conversation.send('  And at noon? ');
  expect(getSent(0)).toEqual(['Why are there tides?', 'Because of the Moon.', 'And at noon?']);
  requests[0]!.onText('In ');
  requests[0]!.onText('Tahiti');
  expect(conversation.getState().running?.text).toBe('In Tahiti');
  requests[0]!.answer('.');
  await done;
  expect(conversation.getState().running).toBeNull();
  expect(answered).toHaveBeenCalledWith({ question: 'And at noon?', answer: 'In Tahiti.' });
});

test('one request runs at a time, and none without a question', async () => {
  const { conversation, requests } = open();
  await conversation.send(' \n ');
  void conversation.send('One');
  await conversation.send('Two');
  expect(requests).toHaveLength(1);
});

test('a later read of the history does not show an exchange twice', async () => {
  const { conversation, requests, show } = open();
  const done = conversation.send('Asked before the history was there');
  conversation.showSaved(history);
  requests[0]!.answer('Yes');
  await done;
  const shown = ['Why are there tides?', 'Because of the Moon.', 'Asked before the history was there', 'Yes'];
  expect(show()).toEqual(shown);
  conversation.showSaved([{ id: 3, role: 'user', content: 'Asked before the history was there' }, ...history]);
  expect(show()).toEqual(shown);
});

test.each([
  ['without what was asked here', []],
  [
    'with it',
    [
      { id: 4, role: 'assistant', content: 'Twice' },
      { id: 3, role: 'user', content: 'Why are there tides?' },
    ],
  ],
])('a history that comes after the first answer stands above it, %s', async (_, latest) => {
  const { conversation, requests, show } = open();
  const done = conversation.send('Why are there tides?');
  requests[0]!.answer('Twice');
  await done;
  conversation.showSaved([...latest, { id: 0, role: 'user', content: 'Hello' }]);
  expect(show()).toEqual(['Hello', 'Why are there tides?', 'Twice']);
});

test('the service may give null where nothing was asked', () => {
  const { conversation } = open();
  conversation.showSaved(null);
  expect(conversation.getState().saved).toEqual([]);
});

test('a failed answer is asked again from its own place', async () => {
  const { conversation, getSent, requests, show } = open();
  const first = conversation.send('First');
  requests[0]!.fail();
  await expect(first).rejects.toThrow('Broken');
  const second = conversation.send('Second');
  expect(getSent(1)).toEqual(['First', 'Second']);
  requests[1]!.answer('To the second');
  await second;

  const failed = conversation.getState().asked[1]!;
  expect(failed).toMatchObject({ content: 'Please try again.', failed: true, retryPrompt: 'First' });
  const retry = conversation.retry(failed.id);
  expect(getSent(2)).toEqual(['First']);
  requests[2]!.answer('To the first');
  await retry;
  expect(show()).toEqual(['First', 'To the first', 'Second', 'To the second']);
});

test('an answer that breaks off keeps its text', async () => {
  const { conversation, requests, show } = open();
  const done = conversation.send('Question');
  requests[0]!.onText('The beginning');
  requests[0]!.fail();
  await expect(done).rejects.toThrow('Broken');
  expect(show()).toEqual(['Question', 'The beginning']);
  const [, answer] = conversation.getState().asked;
  expect(answer).not.toHaveProperty('failed');
  expect(answer).toHaveProperty('unfinished', true);
});

test('stopped before its first words, an answer leaves nothing behind', async () => {
  const { conversation, getSent, show } = open();
  const done = conversation.send('First');
  conversation.stop();
  await done;
  void conversation.send('Second');
  expect(getSent(1)).toEqual(['First', 'Second']);
  expect(show()).toEqual(['First', 'Second', '']);
});

test('clearing empties the conversation only if the service has deleted it', async () => {
  const { conversation, requests, show } = open();
  conversation.showSaved(history);
  const done = conversation.send('Question');
  requests[0]!.answer('Answer');
  await done;
  await expect(conversation.clear(() => Promise.reject(new Error('Offline')))).rejects.toThrow('Offline');
  expect(show()).toHaveLength(4);
  await conversation.clear(async () => {});
  expect(show()).toEqual([]);
});
