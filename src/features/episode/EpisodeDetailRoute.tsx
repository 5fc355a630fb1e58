import { usePageParams } from '@/navigation/usePageParams';
import { DeferredEpisodeDetailScreen } from './EpisodeDetailScreen';
import { useEpisodeAddress } from './useEpisodeAddress';

export function EpisodeDetailRoute() {
  const { key, ...address } = useEpisodeAddress();
  return <DeferredEpisodeDetailScreen {...address} key={key} />;
}

/** Old addresses name an episode by its id on the service. */
export function LegacyEpisodeIdRoute() {
  const { id } = usePageParams();
  return <DeferredEpisodeDetailScreen id={String(id)} key={String(id)} newId />;
}
