import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function CollectionDetailRoute() {
  return <PlaceholderScreen title="collection.browseTitle" />;
}
