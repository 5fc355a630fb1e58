import type { Page } from '@playwright/test';

/** A component as React keeps it. `alternate` is its state before. */
interface Fiber {
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
  flags: number;
  memoizedProps: unknown;
  memoizedState: unknown;
}

/** Counts the renders within a view, by what React tells its developer tools. Call it before the page opens. */
export async function countRenders(page: Page, testId: string): Promise<() => Promise<number>> {
  await page.addInitScript((id) => {
    const PERFORMED_WORK = 1;
    let count = 0;
    const look = (fiber: Fiber, isWithin: boolean) => {
      const { alternate: before, child, flags, memoizedProps, memoizedState } = fiber;
      const hasChanged = memoizedProps !== before?.memoizedProps || memoizedState !== before?.memoizedState;
      if (isWithin && flags & PERFORMED_WORK && hasChanged) count++;
      if (before && child === before.child) return;
      const isHere = isWithin || (memoizedProps as { testID?: string } | null)?.testID === id;
      for (let next = child; next; next = next.sibling) look(next, isHere);
    };
    const hook = {
      inject: () => 1,
      onCommitFiberRoot: (_: number, root: { current: Fiber }) => look(root.current, false),
      onCommitFiberUnmount: () => {},
      supportsFiber: true,
    };
    Object.assign(window, { __REACT_DEVTOOLS_GLOBAL_HOOK__: hook, takeRenders: () => [count, (count = 0)][0] });
  }, testId);
  return () => page.evaluate(() => (window as unknown as { takeRenders: () => number }).takeRenders());
}
