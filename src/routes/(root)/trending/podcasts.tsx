import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function TrendingPodcastsRoute() {
  return <PlaceholderScreen title="trending.podcastsTitle" />;
}
