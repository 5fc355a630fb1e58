/*
 * Streams an answer about one episode and keeps the finished exchange in `listener.ask.chats`. The
 * POST route checks the request and composes the whole answer first; `speak` then turns it into
 * timed lines, and `transport` or `trickle` turns those into bytes. The generators are lazy, so no
 * pause starts and nothing is saved until the pieces are read. The messages routes page through
 * the saved exchanges or delete them.
 */
import { findEpisodeByAnyId, getEpisode } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import { Failure } from '../http/replies';
import { pageOf } from '../http/paging';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';
import { composeChatAnswer } from './composeChatAnswer';

/**
 * Chats are keyed by the Id of the record found here, not by the id in the request, so different
 * ids of one episode lead to the same chat.
 */
const getSubject = (world: World, listener: Listener, id: string) =>
  getEpisode(world, listener, { episodeId: findEpisodeByAnyId(world, id)?.record.Id ?? '' }).record;

const PIECES = 40;
const MANY_PIECES = 300;
const RHYTHM = 60;
const THINKING = 600;
const THINKING_SLOWLY = 5000;

/** Cuts a text into pieces of about equal length, also inside words. */
function cut(text: string, count: number): string[] {
  const letters = [...text];
  // Neighbouring pieces share a boundary, so no letter is lost or doubled: 100 letters in 40
  // pieces are cut at 0, 2, 5, 7 and so on. With fewer letters than pieces, some pieces are empty.
  return Array.from({ length: count }, (_, index) =>
    letters
      .slice(Math.floor((letters.length * index) / count), Math.floor((letters.length * (index + 1)) / count))
      .join(''),
  );
}

/**
 * JSON escapes line feeds inside the text, so the only raw one is the end of the line.
 */
const line = (code: '0' | '3', text: string) => `${code}:${JSON.stringify(text)}\n`;

/** Words in the question change how it is answered. Calls `done` once the answer is complete. */
async function* speak(world: World, question: string, answer: string, done: () => void) {
  await world.pause(question.includes('slowly') ? THINKING_SLOWLY : THINKING);
  if (question.includes('cut')) return;
  for (const [index, piece] of cut(answer, question.includes('long') ? MANY_PIECES : PIECES).entries()) {
    // Three pieces have gone out by now, so the failure has to travel as a line of the stream.
    // `done` is skipped, and the broken answer is not saved.
    if (index === 3 && question.includes('error')) {
      yield line('3', 'The answer broke off. Please ask again.');
      return;
    }
    yield line('0', piece);
    await world.pause(RHYTHM);
  }
  // Reached only when the reader has taken every piece; if it stops early, the generator ends at a
  // `yield` and nothing is saved.
  done();
}

/** A network cuts a text anywhere: here before the last byte of each letter at the end of a line. */
async function* transport(lines: AsyncIterable<string>) {
  let held = Buffer.alloc(0);
  for await (const text of lines) {
    const bytes = Buffer.concat([held, Buffer.from(text)]);
    // Keeps back three bytes: the last byte of the text, the quote and the line feed. Of `0:"Hé"`
    // only the first of the two bytes of é is sent; the second opens the next chunk.
    const end = bytes.length - '"\n'.length - 1;
    held = bytes.subarray(end);
    yield bytes.subarray(0, end);
  }
  yield held;
}

/** The worst that may arrive: byte after byte, and no line feed at the end. */
async function* trickle(world: World, lines: AsyncIterable<string>) {
  let held = '';
  for await (const text of lines) {
    for (const byte of Buffer.from(held + text.slice(0, -1))) {
      yield Buffer.from([byte]);
      await world.pause(0);
    }
    // The line feed waits for the next line, so the one after the last line is never sent.
    held = '\n';
  }
}

export const chatRoutes = {
  '/api/ai/chat': {
    post: ({ world, listener, body: { episodeId, messages } }) => {
      const content = messages.at(-1)?.content ?? '';
      const question = content.toLowerCase();
      if (question.includes('busy')) throw new Failure(503, { error: 'Too many people are asking right now.' });
      const record = getSubject(world, listener, episodeId);
      if (!record.Transcribed) throw new Failure(409, { error: 'This episode has no text yet.' });
      const answer = composeChatAnswer(record, content).repeat(question.includes('long') ? 8 : 1);
      // Chats are stored newest first, so the answer stands before its question.
      const save = () => {
        const known = listener.ask.chats.get(record.Id) ?? [];
        listener.ask.chats.set(record.Id, [
          { id: world.createId(), role: 'assistant', content: answer },
          { id: world.createId(), role: 'user', content },
          ...known,
        ]);
      };
      const lines = speak(world, question, answer, save);
      const pieces = question.includes('byte') ? trickle(world, lines) : transport(lines);
      return { type: 'text/plain; charset=utf-8', pieces };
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
