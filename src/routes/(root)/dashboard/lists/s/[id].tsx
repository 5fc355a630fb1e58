import { SharedListScreen } from '@/features/library/lists/SharedListScreen';
import { usePageParams } from '@/navigation/usePageParams';

export default function SharedListRoute() {
  const { id } = usePageParams();
  return <SharedListScreen shareId={String(id)} />;
}
