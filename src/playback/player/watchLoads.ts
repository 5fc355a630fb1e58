import type { Player } from './Player';

/**
 * After an `await`, tells whether another item is being loaded, the player was stopped, or another account has signed
 * in. Loads that the app starts by itself count as well: `noteListenerChoice` knows only what the listener chose.
 */
export function watchLoads(player: Pick<Player, 'state'>): () => boolean {
  const { loadEpoch } = player.state;
  return () => player.state.loadEpoch !== loadEpoch;
}
