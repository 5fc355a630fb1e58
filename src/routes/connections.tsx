import { YouModalShell } from '@/features/account/you/YouModalShell';

export default function ConnectionsRoute() {
  return <YouModalShell initialPage={{ kind: 'connections' }} />;
}
