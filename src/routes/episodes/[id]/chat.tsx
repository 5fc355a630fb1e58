import { EpisodeChatScreen } from '@/features/ask/chat/EpisodeChatScreen';
import { usePageParams } from '@/navigation/usePageParams';

export default function EpisodeChatRoute() {
  const { id } = usePageParams();
  return <EpisodeChatScreen episodeId={String(id)} />;
}
