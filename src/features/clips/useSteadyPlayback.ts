import { useEffect, useState } from 'react';

/** Most clips are loaded within this time. Their controls then don't blink. */
const SHORT_WAIT_MS = 250;

/** What the controls show. While the player is busy for a moment only, they keep their look. */
export function useSteadyPlayback(loading: boolean, playing: boolean) {
  const [shown, setShown] = useState({ loading, playing });
  if (!loading && (shown.loading || shown.playing !== playing)) setShown({ loading, playing });

  useEffect(() => {
    if (!loading) return;
    const timer = setTimeout(() => setShown({ loading: true, playing: false }), SHORT_WAIT_MS);
    return () => clearTimeout(timer);
  }, [loading]);
  return shown;
}
