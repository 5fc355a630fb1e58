import { requireOptionalNativeModule } from 'expo';
import { AppRegistry } from 'react-native';
import { detachedRootTag } from './detachedRoot';
import { mediaRuntimeReady } from './ready';

export type MediaRuntimeHost = { startMediaRuntime?: () => Promise<void> };

let runs = 0;
let isRootOpen = false;

/** The services stand in the media root while `run` is set; each new run mounts them anew. */
function startServices(): void {
  if (!mediaRuntimeReady.getState().run) mediaRuntimeReady.setState({ run: ++runs, error: null });
}

/** Stands in for the native audio module. The root itself stays open: a phone can't close one from the script. */
const scriptHost = {
  async startMediaRuntime() {
    startServices();
    if (!isRootOpen) AppRegistry.runApplication('SonivexMedia', { rootTag: detachedRootTag(), initialProps: {} });
    isRootOpen = true;
  },
};

const nativeModule = requireOptionalNativeModule<MediaRuntimeHost>('SonivexAudio');
// It may mount the media root before any screen asks for it, when a car connects.
if (nativeModule) startServices();

const nativeHost: MediaRuntimeHost | null = nativeModule && {
  startMediaRuntime:
    nativeModule.startMediaRuntime &&
    (() => {
      startServices();
      return nativeModule.startMediaRuntime!();
    }),
};

export const mediaRuntimeHost: MediaRuntimeHost = nativeHost ?? scriptHost;

/** Takes the media root's services down; a later start of the host mounts them anew. */
export function stopMediaRuntime(): void {
  mediaRuntimeReady.setState({ run: 0, error: null });
}
