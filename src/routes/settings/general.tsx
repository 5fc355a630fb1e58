import { YouModalShell } from '@/features/account/you/YouModalShell';

export default function GeneralSettingsRoute() {
  return <YouModalShell initialPage={{ kind: 'settings-general' }} />;
}
