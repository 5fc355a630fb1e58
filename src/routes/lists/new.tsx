import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function NewListRoute() {
  return <PlaceholderScreen title="lists.createTitle" />;
}
