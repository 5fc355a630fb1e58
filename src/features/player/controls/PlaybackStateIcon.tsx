/*
 * Picks one of three icons from two flags and draws it in the given colour and size.
 */
import PauseIcon from 'lucide-react-native/icons/pause';
import PlayIcon from 'lucide-react-native/icons/play';
import { ActivityIndicator } from 'react-native';

type PlaybackStateIconProps = { color: string; loading: boolean; playing: boolean; size: number };

/** The icon of every play button: loading, playing or paused. */
export function PlaybackStateIcon({ color, loading, playing, size }: PlaybackStateIconProps) {
  if (loading) return <ActivityIndicator color={color} size={size} />;
  // Loading has already returned above, so it wins when both flags are true.
  const Icon = playing ? PauseIcon : PlayIcon;
  return <Icon color={color} fill={color} size={size} />;
}
