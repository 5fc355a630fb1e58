import { LibraryItemsScreen } from '@/features/library/LibraryItemsScreen';

export default function EpisodesRoute() {
  return <LibraryItemsScreen kind="episodes" />;
}
