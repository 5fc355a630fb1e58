import { LibraryItemsScreen } from '@/features/library/LibraryItemsScreen';

export default function PodcastsRoute() {
  return <LibraryItemsScreen kind="podcasts" />;
}
