import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function DiagnosticsRoute() {
  return <PlaceholderScreen title="diagnostics.title" />;
}
