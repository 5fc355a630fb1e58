import { useEpisodeAddress } from '@/features/episode/useEpisodeAddress';
import { OfflineEpisodeScreen } from './OfflineEpisodeScreen';

export function OfflineEpisodeRoute() {
  const { id, initialFollowPlayback, initialLocate, key } = useEpisodeAddress();
  return (
    <OfflineEpisodeScreen
      id={id}
      initialFollowPlayback={initialFollowPlayback}
      initialLocate={initialLocate}
      key={key}
    />
  );
}
