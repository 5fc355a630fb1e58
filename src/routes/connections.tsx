import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function ConnectionsRoute() {
  return <PlaceholderScreen title="connections.title" />;
}
