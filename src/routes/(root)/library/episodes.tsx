import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function EpisodesRoute() {
  return <PlaceholderScreen title="library.episodes" />;
}
