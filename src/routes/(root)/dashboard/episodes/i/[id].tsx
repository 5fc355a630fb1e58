import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function LegacyEpisodeIdRoute() {
  return <PlaceholderScreen title="library.episodes" />;
}
