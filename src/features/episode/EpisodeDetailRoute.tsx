import { useLocalSearchParams } from 'expo-router';
import { DeferredEpisodeDetailScreen } from './EpisodeDetailScreen';

type Params = { id: string; locate?: string; follow?: string; locateRequest?: string; newId?: string };

/** Opens the episode of an address. Another moment to show is another screen. */
export function EpisodeDetailRoute() {
  const { id, locate, follow, locateRequest = '', newId } = useLocalSearchParams<Params>();
  const seconds = locate?.trim() ? Number(locate) : NaN;
  const initialLocate = Number.isFinite(seconds) ? seconds : null;
  return (
    <DeferredEpisodeDetailScreen
      id={id}
      initialFollowPlayback={follow === '1'}
      initialLocate={initialLocate}
      key={[id, initialLocate ?? 'default', follow ?? '0', locateRequest].join('-')}
      newId={newId === '1'}
    />
  );
}

/** Old addresses name an episode by its id on the service. */
export function LegacyEpisodeIdRoute() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return <DeferredEpisodeDetailScreen id={id} key={id} newId />;
}
