import { CollectionDetailScreen } from '@/features/library/collections/CollectionDetailScreen';
import { readNumberParam } from '@/navigation/readNumberParam';
import { usePageParams } from '@/navigation/usePageParams';

export default function LegacyCollectionRoute() {
  const { seq } = usePageParams();
  return <CollectionDetailScreen seq={readNumberParam(seq)} />;
}
