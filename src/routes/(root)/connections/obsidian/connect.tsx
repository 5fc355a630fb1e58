import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function ObsidianConnectRoute() {
  return <PlaceholderScreen title="connections.title" />;
}
