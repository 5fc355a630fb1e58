import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function CollectionsRoute() {
  return <PlaceholderScreen title="collection.browseTitle" />;
}
