import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function ListsRoute() {
  return <PlaceholderScreen title="library.lists" />;
}
