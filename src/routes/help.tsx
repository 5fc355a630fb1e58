import { YouModalShell } from '@/features/account/you/YouModalShell';

export default function HelpRoute() {
  return <YouModalShell initialPage={{ kind: 'help' }} />;
}
