import { YouModalShell } from '@/features/account/you/YouModalShell';

export default function DiagnosticsRoute() {
  return <YouModalShell initialPage={{ kind: 'diagnostics' }} />;
}
