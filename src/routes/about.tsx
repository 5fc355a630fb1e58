import { YouModalShell } from '@/features/account/you/YouModalShell';

export default function AboutRoute() {
  return <YouModalShell initialPage={{ kind: 'about' }} />;
}
