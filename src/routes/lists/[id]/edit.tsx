import { useLocalSearchParams } from 'expo-router';
import { EditListScreen } from '@/features/library/lists/ListEditorScreen';
import { readListId } from '@/features/library/lists/listId';

export default function EditListRoute() {
  const { id } = useLocalSearchParams();
  return <EditListScreen id={readListId(id)} />;
}
