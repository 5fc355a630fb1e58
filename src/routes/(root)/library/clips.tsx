import { LibraryItemsScreen } from '@/features/library/LibraryItemsScreen';

export default function ClipsRoute() {
  return <LibraryItemsScreen kind="clips" />;
}
