/*
 * Checks `getPlayerAIAction` with a table whose rows name the expected action and just the facts
 * that differ from the usual ones.
 */
import { getPlayerAIAction, type PlayerAIAction } from './playerAIAction';

type Facts = Parameters<typeof getPlayerAIAction>[0];
const queue = (queueStatus: 'none' | 'waiting' | 'processing' | 'done' | 'failed', progress = 0) => ({
  progress,
  queueStatus,
});

// Rows that combine facts fix the precedence: offline beats a transcript, a transcript opens the
// chat without sign-in, and a waiting job reports 0 although its status says 7.
test.each<[PlayerAIAction, Partial<Facts>]>([
  [{ kind: 'offline' }, { offline: true, transcribed: true }],
  [{ kind: 'chat', pending: true }, { transcribed: null }],
  [{ kind: 'chat', pending: true }, { status: null }],
  [
    { kind: 'chat', pending: false },
    { transcribed: true, signedIn: false },
  ],
  [
    { kind: 'processing', progress: 0, waiting: true },
    { status: queue('waiting', 7), signedIn: false },
  ],
  [{ kind: 'processing', progress: 42, waiting: false }, { status: queue('processing', 42) }],
  [{ kind: 'processing', progress: 100, waiting: false }, { status: queue('done') }],
  [{ kind: 'process', gate: 'request' }, {}],
  [{ kind: 'process', gate: 'retry' }, { status: queue('failed') }],
  [
    { kind: 'process', gate: 'sign-in' },
    { status: queue('failed'), signedIn: false },
  ],
])('the player offers %j when %j', (action, facts) => {
  // These facts alone give the `request` gate, which is what the empty row checks.
  const usual = { offline: false, signedIn: true, status: queue('none'), transcribed: false };
  expect(getPlayerAIAction({ ...usual, ...facts })).toEqual(action);
});
