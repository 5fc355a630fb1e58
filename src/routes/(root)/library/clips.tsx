import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function ClipsRoute() {
  return <PlaceholderScreen title="library.clips" />;
}
