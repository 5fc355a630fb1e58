import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function AskHistoryRoute() {
  return <PlaceholderScreen title="ask.history" />;
}
