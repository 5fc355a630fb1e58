import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function AuthCallbackRoute() {
  return <PlaceholderScreen title="common.signIn" />;
}
