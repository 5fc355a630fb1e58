import { YouModalShell } from '@/features/account/you/YouModalShell';

export default function NotificationSettingsRoute() {
  return <YouModalShell initialPage={{ kind: 'settings-notifications' }} />;
}
