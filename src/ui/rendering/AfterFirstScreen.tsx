import { useEffect, useState, type ReactNode } from 'react';
import { useTurn } from './useTurn';

let isShown = false;

/**
 * Renders its children after the first screen has been drawn, each part in a frame of its own. For everything that the
 * first screen does not need.
 */
export function AfterFirstScreen({ children }: { children: ReactNode }) {
  const [isDue, setDue] = useState(isShown);
  const hasTurn = useTurn(isDue);
  useEffect(() => {
    const timer = setTimeout(() => {
      isShown = true;
      setDue(true);
    });
    return () => clearTimeout(timer);
  }, []);
  return hasTurn && children;
}
