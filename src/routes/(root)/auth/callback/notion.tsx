import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function NotionCallbackRoute() {
  return <PlaceholderScreen title="connections.title" />;
}
