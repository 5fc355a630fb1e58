import { YouModalShell } from '@/features/account/you/YouModalShell';

export default function DeveloperSettingsRoute() {
  return <YouModalShell initialPage={{ kind: 'settings-developer' }} />;
}
