import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function AskAnswerRoute() {
  return <PlaceholderScreen title="tabs.ask" />;
}
