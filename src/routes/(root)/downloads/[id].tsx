import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function OfflineEpisodeRoute() {
  return <PlaceholderScreen title="you.downloads" />;
}
