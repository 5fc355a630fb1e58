import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function ClipDetailRoute() {
  return <PlaceholderScreen title="library.clips" />;
}
