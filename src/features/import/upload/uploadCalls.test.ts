import { ApiError } from '@/core/client/apiError';
import { readReply } from '@/core/client/readReply';
import type { ServiceClient } from '@/core/client/typedClient';
import { createFakeClock } from '@/core/fakeClock';
import { createUploadCalls } from './uploadCalls';

const refusal = (status: number) =>
  new ApiError({ headers: new Headers(), method: 'POST', rawBody: '', schemaPath: null, status, url: '' });

const episode = { audioSize: 1, audioType: 'mp3', audioUrl: 'users/1/a.mp3', duration: '75', title: 'Talk' } as const;

test.each([
  ['a refusal', refusal(400), true],
  ['an error of the service', refusal(500), true],
  ['a gateway that gave up', refusal(504), false],
  ['a lost connection', new TypeError('Network request failed'), false],
  ['a refusal with status 200', { success: false, errorCode: 'quota' }, true],
])('after %s it is known whether there is an episode', async (_name, reply, isKnown) => {
  const POST = async (path: string) => {
    if (reply instanceof Error) throw reply;
    return readReply('post', path, reply);
  };
  const calls = createUploadCalls({ POST } as unknown as ServiceClient, createFakeClock());
  const error = await calls.saveEpisode(episode).catch((failure: unknown) => failure);
  expect(calls.isAnswerLost(error)).toBe(!isKnown);
});

test('a removal is repeated until the service has done it', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const clock = createFakeClock();
  const replies = [{ success: false }, null, { success: true }];
  const DELETE = jest.fn(async (path: string) => {
    const reply = replies.shift();
    if (!reply) throw new TypeError('Network request failed');
    return readReply('delete', path, reply);
  });
  const removal = createUploadCalls({ DELETE } as unknown as ServiceClient, clock).removeStored('users/1/a.mp3');
  await clock.advance(10_000);
  await removal;
  expect(DELETE).toHaveBeenCalledTimes(3);
  jest.restoreAllMocks();
});
