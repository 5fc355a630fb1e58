/*
 * Tests a chat stream made around a fake service, so no request leaves the process. The helper
 * `ask` sends one fixed question, hands out the prepared replies in order of request, and returns
 * the failure message, the pieces given to `onText` and the requests made. The tests use it to
 * check the request, the reading of split or odd replies, the failures, and the single retry after
 * a 401.
 */
import { createChatStream, type ChatService } from './createChatStream';

const question = { episodeId: 'ep-1', messages: [{ content: 'Why?', role: 'user' as const }], sessionId: 'chat-ep-1' };

/**
 * Builds a reply whose body arrives in chunks of `chunkSize` bytes. With no bytes the default size
 * is 0, but the loop never starts, so the stream just closes empty.
 */
const replyWith = (bytes: Uint8Array, chunkSize = bytes.length) =>
  new Response(
    new ReadableStream({
      start(controller) {
        // Cuts by bytes and not by characters: a size of 2 splits the three bytes of "潮" over two
        // chunks. `subarray` stops at the end, so the last chunk may be shorter.
        for (let at = 0; at < bytes.length; at += chunkSize) controller.enqueue(bytes.subarray(at, at + chunkSize));
        controller.close();
      },
    }),
  );
const lines = (text: string) => new TextEncoder().encode(text);

/** Asks with a service that gives these replies, one a request. */
async function ask(replies: Response[], { tokens = ['first'], userIds = ['mira'], ...changes }: Setup = {}) {
  const sent: { url: string; init: RequestInit }[] = [];
  const pieces: string[] = [];
  let reads = 0;
  const stream = createChatStream({
    apiUrl: 'https://api.example.org',
    // `push` returns the new length, so the first request gets reply 0 and the second gets reply
    // 1.
    fetch: async (url, init) => replies[sent.push({ url, init }) - 1]!,
    isAuthConfigured: () => true,
    readAccess: async () => {
      const read = reads++;
      // Reads past the end of a list repeat its last entry. With the default list the second read
      // gives "first" again, which counts as not renewed.
      const token = tokens[read] ?? tokens.at(-1)!;
      return { token, userId: userIds[read] ?? userIds.at(-1)! };
    },
    ...changes,
  });
  // Turns a rejection into its message and success into null, so that a test can compare the
  // failure together with the pieces that came before it.
  const failure = await stream({ ...question, onText: (piece) => pieces.push(piece) }).then(
    () => null,
    (error: Error) => error.message,
  );
  return { failure, pieces, sent };
}
type Setup = Partial<ChatService> & { tokens?: string[]; userIds?: string[] };

test('sends the conversation as the account, and nothing else', async () => {
  const { sent } = await ask([replyWith(lines('0:"Because"\n'))]);
  const { url, init } = sent[0]!;
  expect(url).toBe('https://api.example.org/api/ai/chat');
  expect(init.headers).toEqual({ Authorization: 'Bearer first', 'Content-Type': 'application/json' });
  expect(init.credentials).toBe('omit');
  // Compared as a string, so the order of the keys counts too, and `signal` and `onText` must stay
  // out of the body.
  expect(init.body).toBe(
    '{"episodeId":"ep-1","messages":[{"content":"Why?","role":"user"}],"modelId":"sonivex-chat","sessionId":"chat-ep-1"}',
  );
});

test.each([1, 2, 3, 5, 1000])('gives each piece once when the reply comes in chunks of %i bytes', async (size) => {
  // Only the first and last lines are text. The "\r" is whitespace to the JSON parser. The others
  // have another code, no colon, a number, an unclosed string, or a code with a character before
  // it. The last line has no line feed, so it is read only when the stream ends.
  const reply = '0:"潮は、"\r\n2:[{}]\n\nnothing\n0:7\n0:"half\n 0:"no"\nx0:"no"\n0:"まだ来ない 🌊"';
  const { failure, pieces } = await ask([replyWith(lines(reply), size)]);
  expect({ failure, pieces }).toEqual({ failure: null, pieces: ['潮は、', 'まだ来ない 🌊'] });
});

test('an error line ends the answer, and what came before it stays', async () => {
  // All three lines arrive in one chunk, yet "cause" is never given out, because the error is
  // thrown between the two pieces.
  const { failure, pieces } = await ask([replyWith(lines('0:"Be"\n3:"Too long"\n0:"cause"\n'))]);
  expect({ failure, pieces }).toEqual({ failure: 'Too long', pieces: ['Be'] });
});

// A blank piece does reach `onText`, but does not count as text. For a failed status, a string
// under `error` wins, then the trimmed body, then the status.
test.each<[string, Response, string]>([
  ['nothing', replyWith(lines('')), 'The chat response held no text'],
  ['only blanks', replyWith(lines('0:" "\n')), 'The chat response held no text'],
  ['no stream', new Response(null), 'The chat response did not include a stream'],
  ['a reason', Response.json({ error: 'Busy' }, { status: 503 }), 'Busy'],
  ['other JSON', new Response(' {"a":1} ', { status: 400 }), '{"a":1}'],
  ['an empty failure', new Response('', { status: 500 }), 'Chat failed with status 500'],
])('a reply with %s is a failure', async (_what, reply, message) => {
  expect((await ask([reply])).failure).toBe(message);
});

describe('when the token is refused', () => {
  // Makes a new reply each time, since the body of a `Response` can be read only once.
  const refused = () => new Response('Expired', { status: 401 });

  test('the question is sent once more with a renewed one', async () => {
    // The third reply and the third token would be used if the retry were repeated. Only two
    // requests may appear.
    const { failure, sent } = await ask([refused(), refused(), refused()], { tokens: ['first', 'second', 'third'] });
    expect(sent.map(({ init }) => new Headers(init.headers).get('Authorization'))).toEqual([
      'Bearer first',
      'Bearer second',
    ]);
    expect(failure).toBe('Expired');
  });

  test('it is not sent again with the same one, nor as another account', async () => {
    // Here the second read gives the same token. In the next case the token is new but belongs to
    // "theo", and the first refusal stands.
    expect((await ask([refused()])).sent).toHaveLength(1);
    expect((await ask([refused()], { tokens: ['first', 'second'], userIds: ['mira', 'theo'] })).sent).toHaveLength(1);
  });
});

test('signed out, nothing is sent', async () => {
  // `changes` is spread last in `ask`, so these functions replace the default ones.
  const signedOut = await ask([], { readAccess: async () => null });
  expect(signedOut).toMatchObject({ failure: 'Sign in to chat with an episode', sent: [] });
  const unconfigured = await ask([], { isAuthConfigured: () => false });
  expect(unconfigured).toMatchObject({ failure: 'Authentication is not configured', sent: [] });
});
