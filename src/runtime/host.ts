import { openMediaRoot } from '@/platform/mediaRoot';
import { sonivexAudio } from '@/platform/sonivexAudio';
import type { SonivexAudio } from '@/platform/sonivexAudio.types';
import { mediaRuntimeReady } from './ready';

let runs = 0;

/** The services stand in the media root while `run` is set; each new run mounts them anew. */
function startServices(): void {
  if (!mediaRuntimeReady.getState().run) mediaRuntimeReady.setState({ run: ++runs, error: null });
}

// The native module may mount the media root before any screen asks for it, when a car connects.
if (sonivexAudio) startServices();

/** In a build without the native module the script mounts the media root itself. */
const host: Pick<SonivexAudio, 'startMediaRuntime'> = sonivexAudio ?? { startMediaRuntime: openMediaRoot };

/** `startMediaRuntime` is missing where the module is too old for this script. */
export const mediaRuntimeHost: Pick<SonivexAudio, 'startMediaRuntime'> = {
  startMediaRuntime:
    host.startMediaRuntime &&
    (() => {
      startServices();
      return host.startMediaRuntime!();
    }),
};

/** Starts the media root's services; `mediaRuntimeReady` tells how it went. */
export function startMediaRuntime(): void {
  mediaRuntimeHost.startMediaRuntime?.().catch((error: unknown) =>
    mediaRuntimeReady.setState({
      error: error instanceof Error ? error : new Error('Could not start media runtime'),
    }),
  );
}

/** Takes the media root's services down; a later start of the host mounts them anew. */
export function stopMediaRuntime(): void {
  mediaRuntimeReady.setState({ run: 0, error: null });
}
