import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function LegacyCollectionRoute() {
  return <PlaceholderScreen title="collection.browseTitle" />;
}
