import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function NotificationSettingsRoute() {
  return <PlaceholderScreen title="notifications.title" />;
}
