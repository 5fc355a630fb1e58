/** The label of a play button. It names what the next press does. */
export function getPlaybackToggleLabel({ loading, playing }: { loading: boolean; playing: boolean }) {
  if (loading) return 'player.loading';
  return playing ? 'player.pause' : 'player.play';
}
