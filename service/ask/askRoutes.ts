/*
 * Answers a listener's question and keeps the result in two places: the full answer in
 * `world.answers` under a hash, and an entry with the same hash in the listener's own history. One
 * GET route turns a hash back into its answer, or null if it is unknown; the other pages through
 * the history, filtered by keyword.
 */
import { createHash } from 'node:crypto';
import type { Routes } from '../http/calls';
import { accept, Failure, refuse } from '../http/replies';
import { holdsText, pageOf } from '../http/paging';
import { composeAnswer } from './composeAnswer';

const ANSWERING = 1500;
const ANSWERING_SLOWLY = 7000;
const LONGEST_QUESTION = 200;

export const askRoutes = {
  '/api/ai/answer': {
    post: async ({ world, listener, body }) => {
      if (!listener) throw new Failure(401, { message: 'Sign in first.' });
      const question = body.question.trim();
      // Spreading counts code points, so an emoji made of two UTF-16 units counts once.
      if (question === '' || [...question].length > LONGEST_QUESTION) {
        return refuse('invalid-question', 'Please ask a question of at most 200 characters.');
      }
      await world.pause(question.includes('slowly') ? ANSWERING_SLOWLY : ANSWERING);
      if (question.includes('refuse')) return refuse('refused', 'This question cannot be answered from podcasts.');

      // The same listener and trimmed question give the same hash. Asking again therefore
      // overwrites the stored answer, and the filter below moves the history entry to the front
      // instead of doubling it.
      const hash = `ans-${createHash('sha256').update(`${listener.id} ${question}`).digest('hex').slice(0, 16)}`;
      const result = composeAnswer(world.catalogue, question, hash);
      world.answers.set(hash, { Question: question, Sources: result.sources, Answer: JSON.stringify(result) });
      const { ask } = listener;
      ask.history = [
        { AnswerHash: hash, Question: question, UpdatedAt: world.isoTime() },
        ...ask.history.filter(({ AnswerHash }) => AnswerHash !== hash),
      ];
      return accept(result);
    },
    get: ({ world, query }) => world.answers.get(query.hash) ?? null,
  },
  '/api/user/ask-history/inf': {
    get: ({ listener, query }) =>
      pageOf(
        listener.ask.history.filter(({ Question }) => holdsText(query.keyword, Question)),
        query,
      ),
  },
} satisfies Routes;
