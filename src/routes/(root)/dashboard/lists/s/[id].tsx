import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function SharedListRoute() {
  return <PlaceholderScreen title="library.lists" />;
}
