import { YouModalShell } from '@/features/account/you/YouModalShell';

export default function SettingsRoute() {
  return <YouModalShell initialPage={{ kind: 'settings' }} />;
}
