import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function TrendingRoute() {
  return <PlaceholderScreen title="trending.episodesTitle" />;
}
