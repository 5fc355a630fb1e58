import { usePageParams } from '@/navigation/usePageParams';
import { PodcastDetailScreen } from './PodcastDetailScreen';

/** Opens the podcast of an address. Another podcast is another screen. */
export function PodcastDetailRoute() {
  const id = String(usePageParams().id);
  return <PodcastDetailScreen id={id} key={id} />;
}
