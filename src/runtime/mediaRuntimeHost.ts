import { openMediaRoot } from '@/platform/mediaRoot';
import { sonivexAudio } from '@/platform/sonivexAudio';
import type { SonivexAudio } from '@/platform/sonivexAudio.types';
import { mediaRuntimeReady } from './ready';

let runs = 0;

/** The media root renders the services while `run` is set. A new run mounts them again. */
function startServices(): void {
  if (!mediaRuntimeReady.getState().run) mediaRuntimeReady.setState({ run: ++runs, error: null });
}

// If a car connects, the native module may mount the media root before there is a screen.
if (sonivexAudio) startServices();

/** In a build without the native module, the script mounts the media root itself. */
const host: Pick<SonivexAudio, 'startMediaRuntime'> = sonivexAudio ?? { startMediaRuntime: openMediaRoot };

/** `startMediaRuntime` is missing if the native module is too old for this script. */
export const mediaRuntimeHost: Pick<SonivexAudio, 'startMediaRuntime'> = {
  startMediaRuntime:
    host.startMediaRuntime &&
    (() => {
      startServices();
      return host.startMediaRuntime!();
    }),
};

/** Starts the services of the media root. See `mediaRuntimeReady` for the result. */
export function startMediaRuntime(): void {
  mediaRuntimeHost.startMediaRuntime?.().catch((error: unknown) =>
    mediaRuntimeReady.setState({
      error: error instanceof Error ? error : new Error('Could not start media runtime'),
    }),
  );
}

/** Unmounts the services of the media root. The next start mounts them again. */
export function stopMediaRuntime(): void {
  mediaRuntimeReady.setState({ run: 0, error: null });
}
