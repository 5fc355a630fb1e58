import { router } from 'expo-router';
import { mediaRuntimeHost, stopMediaRuntime } from './host';

// What only a phone's system does can be done from the browser's console, and in journeys and measurements.
Object.assign(globalThis, {
  /** The system may take the media root down while the screens live on, and mount it again. */
  mediaRuntime: { start: mediaRuntimeHost.startMediaRuntime, stop: stopMediaRuntime },
  /** Opens a page over the running app, as a link does. The browser's address line would start the app anew. */
  openPage: (address: string) => router.push(address as never),
});
