import { YouModalShell } from '@/features/account/you/YouModalShell';

export default function YouRoute() {
  return <YouModalShell initialPage={{ kind: 'you' }} />;
}
