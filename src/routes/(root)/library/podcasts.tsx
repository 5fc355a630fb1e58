import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function PodcastsRoute() {
  return <PlaceholderScreen title="library.podcasts" />;
}
