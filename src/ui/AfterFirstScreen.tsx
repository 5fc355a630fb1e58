import { startTransition, useEffect, useState, type ReactNode } from 'react';

let isShown = false;

/** Renders its children after the first screen has been drawn. For everything that the first screen does not need. */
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
