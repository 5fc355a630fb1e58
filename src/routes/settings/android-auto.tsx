import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function AndroidAutoGuideRoute() {
  return <PlaceholderScreen title="settings.androidAuto.title" />;
}
