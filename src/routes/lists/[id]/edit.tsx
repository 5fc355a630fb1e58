import { EditListScreen } from '@/features/library/lists/ListEditorScreen';
import { readListId } from '@/features/library/lists/listId';
import { usePageParams } from '@/navigation/usePageParams';

export default function EditListRoute() {
  const { id } = usePageParams();
  return <EditListScreen id={readListId(id)} />;
}
