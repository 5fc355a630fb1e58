import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function AskRoute() {
  return <PlaceholderScreen title="tabs.ask" />;
}
