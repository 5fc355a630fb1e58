import type { ReactNode } from 'react';
import { mediaRuntimeHost } from './mediaRuntimeHost';
import { mediaRuntimeReady } from './ready';

/**
 * Renders the app while the media root runs. If the media root has crashed, throws its error here, where a screen can
 * show it.
 */
export function MediaRuntimeBoundary({ children }: { children: ReactNode }) {
  const { ready, error } = mediaRuntimeReady();
  if (!mediaRuntimeHost.startMediaRuntime) throw new Error('Rebuild the native app to start the media runtime');
  if (error) throw error;
  return ready ? children : null;
}
