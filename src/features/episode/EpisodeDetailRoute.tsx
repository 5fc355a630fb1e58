import { usePageParams } from '@/navigation/usePageParams';
import { DeferredEpisodeDetailScreen } from './EpisodeDetailScreen';

/** Opens the episode of an address. Another moment to show is another screen. */
export function EpisodeDetailRoute() {
  const { id, locate, follow, locateRequest = '', newId } = usePageParams();
  const initialLocate = readSeconds(locate);
  return (
    <DeferredEpisodeDetailScreen
      id={String(id)}
      initialFollowPlayback={follow === '1'}
      initialLocate={initialLocate}
      key={[id, initialLocate ?? 'default', follow ?? '0', locateRequest].join('-')}
      newId={newId === '1'}
    />
  );
}

/** Old addresses name an episode by its id on the service. */
export function LegacyEpisodeIdRoute() {
  const { id } = usePageParams();
  return <DeferredEpisodeDetailScreen id={String(id)} key={String(id)} newId />;
}

/** Within the app it comes as a number, from a link as text. */
function readSeconds(locate: unknown): number | null {
  const text = String(locate ?? '').trim();
  return text !== '' && Number.isFinite(Number(text)) ? Number(text) : null;
}
