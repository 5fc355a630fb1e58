import { LibraryItemsScreen } from '@/features/library/LibraryItemsScreen';

export default function ListsRoute() {
  return <LibraryItemsScreen kind="lists" />;
}
