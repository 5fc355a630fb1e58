import { YouModalShell } from '@/features/account/you/YouModalShell';

export default function AccountRoute() {
  return <YouModalShell initialPage={{ kind: 'account' }} />;
}
