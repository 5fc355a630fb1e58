import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function HomeCustomizeRoute() {
  return <PlaceholderScreen title="homeCustomize.title" />;
}
