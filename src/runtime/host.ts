import { requireOptionalNativeModule } from 'expo';
import { AppRegistry } from 'react-native';
import { detachedRootTag } from './detachedRoot';
import { mediaRuntimeReady } from './ready';

export type MediaRuntimeHost = { startMediaRuntime?: () => Promise<void> };

let runs = 0;
let isRootOpen = false;

/**
 * Stands in for the native audio module, which normally starts the media root. The root itself stays open (a phone
 * can't close one from the script); what stands in it comes and goes with `run`.
 */
const scriptHost = {
  async startMediaRuntime() {
    if (!mediaRuntimeReady.getState().run) mediaRuntimeReady.setState({ run: ++runs, error: null });
    if (!isRootOpen) AppRegistry.runApplication('SonivexMedia', { rootTag: detachedRootTag(), initialProps: {} });
    isRootOpen = true;
  },
};

const nativeHost = requireOptionalNativeModule<MediaRuntimeHost>('SonivexAudio');

export const mediaRuntimeHost: MediaRuntimeHost = nativeHost ?? scriptHost;

/** Takes the media root's services down; a later start of the host mounts them anew. */
export function stopMediaRuntime(): void {
  mediaRuntimeReady.setState({ run: 0, error: null });
}
