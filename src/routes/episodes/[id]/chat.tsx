import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function EpisodeChatRoute() {
  return <PlaceholderScreen title="chat.title" />;
}
