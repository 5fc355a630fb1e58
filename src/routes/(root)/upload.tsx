import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function UploadRoute() {
  return <PlaceholderScreen title="search.uploadAction" />;
}
