import { EditListScreen } from '@/features/library/lists/ListEditorScreen';
import { readNumberParam } from '@/navigation/readNumberParam';
import { usePageParams } from '@/navigation/usePageParams';

export default function EditListRoute() {
  const { id } = usePageParams();
  return <EditListScreen id={readNumberParam(id)} />;
}
