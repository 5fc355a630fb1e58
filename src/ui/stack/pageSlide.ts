/** How far the lower page moves aside, as a share of its width. */
const DRIFT = 0.22;

export type PageRole = 'top' | 'outgoing' | 'below';

type PageInTransition = {
  role: PageRole;
  isSettled: boolean;
  /** 1 for a push, -1 for a pop. */
  direction: 1 | -1;
  width: number;
  /** 0 to 1 */
  progress: number;
};

/** Where a page stands during a change: the upper one slides over the full width, the lower one drifts and fades. */
export function getPageSlide({ role, isSettled, direction, width, progress }: PageInTransition) {
  'worklet';
  if (role === 'below') return { opacity: 0, translateX: 0 };
  if (isSettled) return { opacity: 1, translateX: 0 };
  // On a push, the lower page leaves. On a pop, it returns.
  const isUpper = (role === 'top') === (direction === 1);
  const covered = direction === 1 ? progress : 1 - progress;
  if (!isUpper) return { opacity: 1 - covered, translateX: -DRIFT * width * covered };
  // Before a push starts, its page waits out of sight until it has been measured.
  return { opacity: covered === 0 && direction === 1 ? 0 : 1, translateX: width * (1 - covered) };
}
