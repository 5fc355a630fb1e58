import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function AccountRoute() {
  return <PlaceholderScreen title="you.account" />;
}
