import { useEffect, useState, type ReactNode } from 'react';
import { mediaRuntimeHost } from './host';
import { mediaRuntimeReady } from './ready';

/** Shows the app only while the media root runs, and throws here, where there is a screen, what made that root fall. */
export function MediaRuntimeBoundary({ children }: { children: ReactNode }) {
  const ready = mediaRuntimeReady((state) => state.ready);
  const fallen = mediaRuntimeReady((state) => state.error);
  const [startError, setStartError] = useState<Error | null>(null);

  useEffect(() => {
    mediaRuntimeHost
      .startMediaRuntime?.()
      .catch((error: unknown) =>
        setStartError(error instanceof Error ? error : new Error('Could not start media runtime')),
      );
  }, []);

  if (!mediaRuntimeHost.startMediaRuntime) throw new Error('Rebuild the native app to start the media runtime');
  const error = startError ?? fallen;
  if (error) throw error;
  return ready ? children : null;
}
