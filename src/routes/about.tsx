import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function AboutRoute() {
  return <PlaceholderScreen title="about.title" />;
}
