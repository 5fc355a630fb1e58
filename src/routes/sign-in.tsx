import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function SignInRoute() {
  return <PlaceholderScreen title="common.signIn" />;
}
