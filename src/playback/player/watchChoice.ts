import type { Player } from './Player';

/** After an `await`, tells whether something else was chosen or another account has signed in. */
export function watchChoice(player: Pick<Player, 'state'>): () => boolean {
  const { loadEpoch } = player.state;
  return () => player.state.loadEpoch !== loadEpoch;
}
