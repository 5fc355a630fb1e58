import { YouModalShell } from '@/features/account/you/YouModalShell';

export default function AndroidAutoGuideRoute() {
  return <YouModalShell initialPage={{ kind: 'settings-android-auto' }} />;
}
