import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function SharedClipRoute() {
  return <PlaceholderScreen title="library.clips" />;
}
