import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function DeveloperSettingsRoute() {
  return <PlaceholderScreen title="developer.title" />;
}
