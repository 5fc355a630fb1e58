import { useNavigation, useRoute, useRouter } from 'expo-router';
import { removePage } from './navigationState';
import type { AppHref } from './routes';

type Router = { canGoBack: () => boolean; back: () => void; replace: (href: AppHref) => void };

/** Removes the modal page in front once its sheet has closed. If a link has opened it alone, the start page follows. */
export function leaveModalPage(router: Router): void {
  if (router.canGoBack()) router.back();
  else router.replace('/');
}

/** Removes the modal page that the component is on, even if a link has opened another one while the sheet closed. */
export function useLeaveModalPage(): () => void {
  const router = useRouter();
  const navigation = useNavigation();
  const { key } = useRoute();
  return () => (navigation.isFocused() ? leaveModalPage(router) : navigation.dispatch(removePage(key)));
}
