import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function HiddenEpisodesRoute() {
  return <PlaceholderScreen title="library.hiddenEpisodes" />;
}
