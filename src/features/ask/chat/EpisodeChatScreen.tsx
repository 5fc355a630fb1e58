import { useAuth } from '@/core/session/AuthProvider';
import { usePageParams } from '@/navigation/usePageParams';
import { SignedInChat } from './screen/SignedInChat';
import { SignedOutChat } from './screen/SignedOutChat';

export function EpisodeChatRoute() {
  const { id } = usePageParams();
  return <EpisodeChatScreen episodeId={String(id)} />;
}

/** Questions about one episode, and their answers as they are written. */
export function EpisodeChatScreen({ episodeId }: { episodeId: string }) {
  const { user } = useAuth();
  if (!user) return <SignedOutChat episodeId={episodeId} />;
  // Another account begins anew, with its own messages.
  return <SignedInChat episodeId={episodeId} key={`${user.id} ${episodeId}`} />;
}
