import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function DownloadsRoute() {
  return <PlaceholderScreen title="you.downloads" />;
}
