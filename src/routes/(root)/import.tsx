import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function ImportRoute() {
  return <PlaceholderScreen title="import.title" />;
}
