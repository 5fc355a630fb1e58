import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function GeneralSettingsRoute() {
  return <PlaceholderScreen title="settings.general" />;
}
