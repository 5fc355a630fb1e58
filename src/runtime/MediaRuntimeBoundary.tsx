import type { ReactNode } from 'react';
import { mediaRuntimeHost } from './host';
import { mediaRuntimeReady } from './ready';

/** Shows the app only while the media root runs, and throws here, where there is a screen, what made that root fall. */
export function MediaRuntimeBoundary({ children }: { children: ReactNode }) {
  const { ready, error } = mediaRuntimeReady();
  if (!mediaRuntimeHost.startMediaRuntime) throw new Error('Rebuild the native app to start the media runtime');
  if (error) throw error;
  return ready ? children : null;
}
