import type { Player } from './Player';

/** Tells, after an `await`, whether something else has been chosen meanwhile, or another account has signed in. */
export function watchChoice(player: Pick<Player, 'state'>): () => boolean {
  const { loadEpoch } = player.state;
  return () => player.state.loadEpoch !== loadEpoch;
}
