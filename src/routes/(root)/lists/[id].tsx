import { ListDetailScreen } from '@/features/library/lists/detail/ListDetailScreen';
import { readNumberParam } from '@/navigation/readNumberParam';
import { usePageParams } from '@/navigation/usePageParams';

export default function ListDetailRoute() {
  const { id } = usePageParams();
  return <ListDetailScreen id={readNumberParam(id)} />;
}
