import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function EpisodeDetailRoute() {
  return <PlaceholderScreen title="library.episodes" />;
}
