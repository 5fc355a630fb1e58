import { startTransition, useEffect, useState, type ReactNode } from 'react';

let isShown = false;

/** Renders its children once the first screen is drawn. It is for what that screen can do without. */
export function AfterFirstScreen({ children }: { children: ReactNode }) {
  const [isDue, setDue] = useState(isShown);
  useEffect(() => {
    const timer = setTimeout(() => {
      isShown = true;
      startTransition(() => setDue(true));
    });
    return () => clearTimeout(timer);
  }, []);
  return isDue && children;
}
