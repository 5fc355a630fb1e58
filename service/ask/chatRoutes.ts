import { getEpisodeText } from '../content/episodeText';
import { findEpisodeByAnyId, getEpisode } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import { Failure } from '../http/replies';
import { pageOf } from '../http/paging';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

const getSubject = (world: World, listener: Listener, id: string) =>
  getEpisode(world, listener, { episodeId: findEpisodeByAnyId(world, id)?.record.Id ?? '' }).record;

const PIECES = 20;
const MANY_PIECES = 300;
const RHYTHM = 60;

const compose = (
  title: string,
  line: string,
) => `“${title}” answers this quite directly. The guests agree on one thing: **look first, explain later**.

- The clearest moment is at [02:10]: “${line}”
- They come back to it at [04:20], with an example from daily life

| Moment | What happens |
| --- | --- |
| [02:10] | The idea in one sentence |
| [04:20] | The same idea, tried out |

Shall I collect the passages that contradict it?`;

/** Cuts a text into pieces of about equal length, also inside words. */
function cut(text: string, count: number): string[] {
  const letters = [...text];
  return Array.from({ length: count }, (_, index) =>
    letters
      .slice(Math.floor((letters.length * index) / count), Math.floor((letters.length * (index + 1)) / count))
      .join(''),
  );
}

const line = (code: '0' | '3', text: string) => `${code}:${JSON.stringify(text)}\n`;

async function* speak(world: World, question: string, answer: string, done: () => void) {
  const isLong = question.includes('long');
  const pieces = isLong ? cut(`${answer}\n\n`.repeat(8), MANY_PIECES) : cut(answer, PIECES);
  for (const [index, piece] of pieces.entries()) {
    await world.pause(RHYTHM);
    if (index === 3 && question.includes('error')) {
      yield line('3', 'The answer broke off. Please ask again.');
      return;
    }
    if (index === 3 && question.includes('cut')) return;
    yield line('0', piece);
  }
  done();
}

export const chatRoutes = {
  '/api/ai/chat': {
    post: ({ world, listener, body: { episodeId, messages } }) => {
      const question = messages.at(-1)?.content ?? '';
      if (question.includes('busy')) throw new Failure(503, { error: 'Too many people are asking right now.' });
      const record = getSubject(world, listener, episodeId);
      if (!record.Transcribed) throw new Failure(409, { error: 'This episode has no text yet.' });
      const { lines } = getEpisodeText(record);
      const moment = lines.find(({ end = 0 }) => end > 130_000)?.content ?? '';
      const answer = compose(record.Title ?? 'This episode', moment);
      const save = () => {
        const known = listener.ask.chats.get(record.Id) ?? [];
        listener.ask.chats.set(record.Id, [
          { id: world.createId(), role: 'assistant', content: answer },
          { id: world.createId(), role: 'user', content: question },
          ...known,
        ]);
      };
      return { type: 'text/plain; charset=utf-8', pieces: speak(world, question.toLowerCase(), answer, save) };
    },
  },
  '/api/ai/chat/messages': {
    get: ({ world, listener, query }) =>
      pageOf(listener.ask.chats.get(getSubject(world, listener, query.episodeId).Id) ?? [], query),
    delete: ({ world, listener, query }) => {
      listener.ask.chats.delete(getSubject(world, listener, query.episodeId).Id);
    },
  },
} satisfies Routes;
