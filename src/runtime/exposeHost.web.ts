import { router } from 'expo-router';
import { mediaRuntimeHost, stopMediaRuntime } from './mediaRuntimeHost';

// Functions for the browser's console, journeys and measurements. On a phone the system does this.
Object.assign(globalThis, {
  /** A phone's system may stop the media root while the screens stay, and start it again. */
  mediaRuntime: { start: mediaRuntimeHost.startMediaRuntime, stop: stopMediaRuntime },
  /** Opens a page in the running app, like a link. The address bar of the browser would restart the app. */
  openPage: (address: string) => router.push(address as never),
});
