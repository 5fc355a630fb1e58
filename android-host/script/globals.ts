import { performance } from 'node:perf_hooks';
import { clearTimeout, setTimeout } from 'node:timers';
import { createTimers } from './timers';

const { queueMicrotask } = globalThis;

type CallableModule = Record<string, (...args: unknown[]) => unknown>;

/** The globals that React Native's native half creates before the app's script runs. */
export function installGlobals(parts: {
  getTurboModule: (name: string) => object | null;
  expo: object;
  rendererBinding: object;
  hasView: (name: string) => boolean;
  log: (text: string, level: number) => void;
  reportError: (error: unknown) => void;
}) {
  /** Script modules that native code calls. */
  const callable = new Map<string, () => CallableModule>();
  const timers = createTimers(parts.reportError);
  const noViewConfig = { NativeProps: {}, Commands: {}, Constants: {}, bubblingEventTypes: {}, directEventTypes: {} };

  Object.assign(globalThis, {
    global: globalThis,
    window: globalThis,
    self: globalThis,
    ...timers,
    requestAnimationFrame: (run: (time: number) => void) => timers.setTimeout(() => run(performance.now()), 16),
    cancelAnimationFrame: timers.clearTimeout,
    nativePerformanceNow: () => performance.now(),
    nativeLoggingHook: parts.log,
    HermesInternal: {
      hasPromise: () => true,
      useEngineQueue: () => true,
      enablePromiseRejectionTracker() {},
      getRuntimeProperties: () => ({ 'OSS Release Version': 'for RN 0.86.3', Build: 'Release' }),
      getFunctionLocation: () => ({}),
      enqueueJob: queueMicrotask,
    },
    expo: parts.expo,
    nativeFabricUIManager: parts.rendererBinding,
    nativeModuleProxy: new Proxy(
      {},
      { get: (_, name) => (typeof name === 'string' ? parts.getTurboModule(name) : undefined) },
    ),
    __turboModuleProxy: parts.getTurboModule,
    __nativeComponentRegistry__hasComponent: parts.hasView,
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, load: () => CallableModule) => void callable.set(name, load),
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: (name: string) =>
      parts.hasView(name) ? noViewConfig : null,
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
  });

  return {
    callScript: (module: string, method: string, ...args: unknown[]) => callable.get(module)!()[method]!(...args),
  };
}

/** For native modules that only call the engine. */
export const engineStubs = {
  NativeMicrotasksCxx: { queueMicrotask },
  NativeIdleCallbacksCxx: {
    requestIdleCallback: (run: (deadline: object) => void) =>
      setTimeout(() => run({ didTimeout: false, timeRemaining: () => 5 }), 1).unref(),
    cancelIdleCallback: clearTimeout,
  },
};
