import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function LatestEpisodesRoute() {
  return <PlaceholderScreen title="trending.latestTitle" />;
}
