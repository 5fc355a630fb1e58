import { leaveModalPage } from '@/navigation/leaveModalPage';
import type { PostAuthRedirect } from '../auth/postAuthRedirect';

type Router = Parameters<typeof leaveModalPage>[0];
type Options = {
  /** Somebody is signed in at this moment. */
  authenticated: boolean;
  redirectTarget: PostAuthRedirect | null;
};

/** Removes a modal page of the account once its sheet has closed, or replaces it with the redirect of the sign-in. */
export function completePostAuthNavigation(router: Router, options?: Options): void {
  const target = options?.authenticated ? options.redirectTarget : null;
  if (target?.kind === 'internal') router.replace(target.href);
  else leaveModalPage(router);
}
