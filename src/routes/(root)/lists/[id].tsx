import { ListDetailScreen } from '@/features/library/lists/detail/ListDetailScreen';
import { readListId } from '@/features/library/lists/listId';
import { usePageParams } from '@/navigation/usePageParams';

export default function ListDetailRoute() {
  const { id } = usePageParams();
  return <ListDetailScreen id={readListId(id)} />;
}
