import { useLocalSearchParams } from 'expo-router';
import type { UserList } from '@/core/client/records/lists';
import { NewListScreen } from '@/features/library/lists/ListEditorScreen';

const types: readonly UserList['Type'][] = ['Episodes', 'Podcasts', 'Clips'];

export default function NewListRoute() {
  const { type } = useLocalSearchParams();
  return <NewListScreen type={types.find((known) => known === type)} />;
}
