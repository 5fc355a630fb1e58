import type { AppHref } from '@/navigation/routes';
import type { PostAuthRedirect } from '../auth/postAuthRedirect';

type Router = { canGoBack: () => boolean; back: () => void; replace: (href: AppHref) => void };
type Options = {
  /** Somebody is signed in at this moment. */
  authenticated: boolean;
  redirectTarget: PostAuthRedirect | null;
};

/** Takes a modal page of the account away once its sheet has closed, or gives its place to where the listener was headed. */
export function completePostAuthNavigation(router: Router, options?: Options): void {
  const target = options?.authenticated ? options.redirectTarget : null;
  if (target?.kind === 'internal') router.replace(target.href);
  else if (router.canGoBack()) router.back();
  else router.replace('/');
}
