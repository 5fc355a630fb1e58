/*
 * Checks the service's test controls through a client: reply rules, separate worlds with their
 * reset, and the request log. Each test enters worlds under names of its own, so state left by one
 * test doesn't reach another.
 */
import { openService } from '../test/openService';

const enter = openService();

test('a rule changes the reply of one call for one account, as often as it says', async () => {
  const app = await enter('rules');
  const theo = await enter('rules', 'theo@example.com');
  await app.rule({ method: 'GET', path: '/api/user/lists/{id}', status: 500, times: 2, user: 'mira@example.com' });
  const read = async (reader: typeof app) =>
    (await reader.GET('/api/user/lists/{id}', { params: { path: { id: 21 } } })).response.status;
  // Theo's read comes first and gets 200, as the rule names another account. The next two reads
  // use up the rule's two times, and the last gets the normal reply again.
  expect([await read(theo), await read(app), await read(app), await read(app)]).toEqual([200, 500, 500, 200]);

  await app.rule({
    method: 'POST',
    path: '/api/user/episode-export-tasks/{taskId}/retry',
    status: 409,
    body: 'Not now.',
  });
  const { response, error } = await app.POST('/api/user/episode-export-tasks/{taskId}/retry', {
    params: { path: { taskId: 407 } },
    parseAs: 'text',
  });
  // A text body must arrive as plain text, not wrapped in JSON.
  expect([response.status, response.headers.get('content-type'), error]).toEqual([
    409,
    'text/plain; charset=utf-8',
    'Not now.',
  ]);
});

test('worlds are independent, and sessions survive a reset', async () => {
  const [one, other] = [await enter('one'), await enter('other')];
  const clear = (app: typeof one) => app.DELETE('/api/user/playlist');
  const count = async (app: typeof one) => (await app.GET('/api/user/playlist')).data!.list.length;
  await clear(one);
  // Both worlds begin with three queued episodes, so clearing one must leave 3 in the other.
  expect([await count(one), await count(other)]).toEqual([0, 3]);
  await clear(other);
  await one.send('POST', '/local/reset');
  // The reset brings back the queue of its own world only. The client reads on without entering
  // again, which shows that its session is still valid.
  expect([await count(one), await count(other)]).toEqual([3, 0]);
});

test('the request log contains no secrets', async () => {
  const app = await enter('log');
  await app.POST('/api/user/connections/ak', { body: { accessToken: 'rw-secret', provider: 'readwise' } });
  const log = await (await app.send('GET', '/local/requests')).text();
  // Without this check an empty log would pass the next one.
  expect(log).toContain('/api/user/connections/ak');
  expect(log).not.toMatch(/rw-secret|Listen123|eyJ/);
});
