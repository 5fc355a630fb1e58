import PauseIcon from 'lucide-react-native/icons/pause';
import PlayIcon from 'lucide-react-native/icons/play';
import { ActivityIndicator } from 'react-native';

type PlaybackStateIconProps = { color: string; loading: boolean; playing: boolean; size: number };

/** What a play button shows, the same on every surface of the player. */
export function PlaybackStateIcon({ color, loading, playing, size }: PlaybackStateIconProps) {
  if (loading) return <ActivityIndicator color={color} size={size} />;
  const Icon = playing ? PauseIcon : PlayIcon;
  return <Icon color={color} fill={color} size={size} />;
}
