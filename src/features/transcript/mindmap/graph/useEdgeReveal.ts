import { startTransition, useEffect, useMemo, useRef, useState } from 'react';

/**
 * Unfolding everything draws many cards, which are then measured and laid out again. The lines wait for that: drawn at
 * once, they would be drawn twice. They come back with the measured cards (`sizes`), or after two frames.
 */
export function useEdgeReveal(sizes: unknown) {
  const [hiddenFor, setHiddenFor] = useState<{ sizes: unknown } | null>(null);
  const frame = useRef(0);
  useEffect(() => () => cancelAnimationFrame(frame.current), []);
  const latest = useRef(sizes);
  useEffect(() => {
    latest.current = sizes;
  });

  const actions = useMemo(() => {
    const show = () => {
      cancelAnimationFrame(frame.current);
      setHiddenFor(null);
    };
    return {
      show,
      hideDuring: (unfold: () => void) => {
        cancelAnimationFrame(frame.current);
        startTransition(() => {
          setHiddenFor({ sizes: latest.current });
          unfold();
        });
        frame.current = requestAnimationFrame(() => {
          frame.current = requestAnimationFrame(show);
        });
      },
    };
  }, []);
  return { ...actions, isShown: hiddenFor === null || hiddenFor.sizes !== sizes };
}
