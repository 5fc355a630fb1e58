import type { UserList } from '@/core/client/records/lists';
import { NewListScreen } from '@/features/library/lists/ListEditorScreen';
import { usePageParams } from '@/navigation/usePageParams';

const types: readonly UserList['Type'][] = ['Episodes', 'Podcasts', 'Clips'];

export default function NewListRoute() {
  const { type } = usePageParams();
  return <NewListScreen type={types.find((known) => known === type)} />;
}
