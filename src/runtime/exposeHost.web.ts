import { mediaRuntimeHost, stopMediaRuntime } from './host';

/**
 * On a phone the system may take the media root down while the screens live on, and mount it again. A browser never
 * does: `mediaRuntime.stop()` and `mediaRuntime.start()` do it from its console and in journeys.
 */
Object.assign(globalThis, { mediaRuntime: { start: mediaRuntimeHost.startMediaRuntime, stop: stopMediaRuntime } });
