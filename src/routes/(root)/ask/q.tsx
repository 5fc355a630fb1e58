import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function AskQuestionRoute() {
  return <PlaceholderScreen title="tabs.ask" />;
}
