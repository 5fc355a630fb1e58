import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function PodcastDetailRoute() {
  return <PlaceholderScreen title="library.podcasts" />;
}
