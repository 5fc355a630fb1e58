import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function ListDetailRoute() {
  return <PlaceholderScreen title="library.lists" />;
}
