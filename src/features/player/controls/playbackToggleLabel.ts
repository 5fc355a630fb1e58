/** What a button says that plays and pauses, in the words of the next press. */
export function getPlaybackToggleLabel({ loading, playing }: { loading: boolean; playing: boolean }) {
  if (loading) return 'player.loading';
  return playing ? 'player.pause' : 'player.play';
}
