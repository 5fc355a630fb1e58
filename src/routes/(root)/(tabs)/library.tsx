import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function LibraryRoute() {
  return <PlaceholderScreen title="tabs.library" />;
}
