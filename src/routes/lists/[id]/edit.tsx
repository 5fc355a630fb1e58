import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function EditListRoute() {
  return <PlaceholderScreen title="lists.editTitle" />;
}
