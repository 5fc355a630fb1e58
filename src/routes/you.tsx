import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function YouRoute() {
  return <PlaceholderScreen title="tabs.you" />;
}
