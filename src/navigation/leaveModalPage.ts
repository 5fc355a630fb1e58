import type { AppHref } from './routes';

type Router = { canGoBack: () => boolean; back: () => void; replace: (href: AppHref) => void };

/** Removes a modal page once its sheet has closed. If a link has opened it alone, the start page takes its place. */
export function leaveModalPage(router: Router): void {
  if (router.canGoBack()) router.back();
  else router.replace('/');
}
