import console from 'node:console';
import { performance } from 'node:perf_hooks';
import { setTimeout } from 'node:timers';
import type { Props, ViewNode, ViewTree } from '../views/viewTree';
import { createCopies } from './copies';
import { appRealm, createUiRealm, newObject, type Realm } from './realms';
import { createReanimatedModule } from './reanimatedModule';
import { createScheduler } from './scheduler';
import { createWorkletsModule, type WorkletsModule } from './workletsModule';

/**
 * The second script runtime, with the native halves of react-native-worklets and react-native-reanimated, as far as the
 * app needs them. As on a phone, calling a function there that is no worklet throws.
 */
export function createWorklets(
  tree: ViewTree,
  nativeState: WeakMap<object, unknown>,
  reportProblem: (text: string) => void,
) {
  const uiRealm = createUiRealm();
  const copies = createCopies(nativeState);
  const scheduler = createScheduler(uiRealm, reportProblem);
  const moduleFor = (realm: Realm) => createWorkletsModule(realm, uiRealm, copies, scheduler, reportProblem);
  const reanimated = createReanimatedModule(copies, uiRealm);

  const frame = (run: (time: number) => void) =>
    void setTimeout(() => scheduler.runWorklet(() => run(performance.now())), 16).unref();
  const updateProps = (operations: { shadowNodeWrapper: object; updates: Props }[]) => {
    for (const { shadowNodeWrapper, updates } of operations) {
      const { tag } = nativeState.get(shadowNodeWrapper) as ViewNode;
      tree.animate(tag, updates);
    }
  };

  const nothing = () => {};
  Object.assign(uiRealm.globals, {
    global: uiRealm.globals,
    __RUNTIME_KIND: 2,
    __RUNTIME_NAME: 'UI',
    __DEV__: false,
    _WORKLET: true,
    performance: { now: () => performance.now() },
    _toString: String,
    _log: (value: unknown) => console.log('worklet', value),
    _beginSection: nothing,
    _endSection: nothing,
    __nativeRequestAnimationFrame: frame,
    _scheduleTimeoutCallback: (delay: number, id: number) =>
      void setTimeout(() => {
        scheduler.runWorklet(() => {
          uiRealm.globals.__runTimeoutCallback(id);
          scheduler.runMicrotasks();
        });
      }, delay).unref(),
    ...copyingFunctions(moduleFor(uiRealm)),

    // other globals that Reanimated needs
    _updateProps: updateProps,
    _measure: (wrapper: object) => {
      const view = nativeState.get(wrapper) as ViewNode;
      const { x, y, width, height } = tree.boxOf(view);
      const onPage = tree.boundsOf(view);
      return newObject(uiRealm, { x, y, width, height, pageX: onPage.x, pageY: onPage.y });
    },
    _getAnimationTimestamp: () => performance.now(),
    _obtainProp: () => '',
    _dispatchCommand: (wrapper: object, name: string, args: unknown[]) =>
      tree.command(nativeState.get(wrapper) as ViewNode, name, [...args]),
    _notifyAboutProgress: nothing,
    _notifyAboutEnd: nothing,
    _setGestureState: (handlerTag: number, state: number) => tree.onGestureState?.(handlerTag, state),
    _maybeFlushUIUpdatesQueue: nothing,
  });

  return {
    installWorklets() {
      Object.assign(appRealm.globals, {
        __workletsModuleProxy: moduleFor(appRealm),
        __RUNTIME_KIND: 1,
        __RUNTIME_NAME: 'RN',
        _WORKLET: false,
      });
      return true;
    },
    installReanimated() {
      Object.assign(appRealm.globals, {
        __reanimatedModuleProxy: reanimated.module,
        _REANIMATED_IS_REDUCED_MOTION: false,
      });
      return true;
    },
    /** Sends a native event to the worklets that wait for it. */
    sendEvent(name: string, viewTag: number, payload: object) {
      for (const handler of reanimated.handlersOf(name, viewTag))
        scheduler.runWorklet(() => {
          handler(performance.now(), newObject(uiRealm, { ...payload, eventName: name }));
          scheduler.runMicrotasks();
        });
    },
  };
}

/** Worklets call these functions through the module and also as globals. */
function copyingFunctions(module: WorkletsModule) {
  const names = [
    'HostObject',
    'String',
    'Number',
    'Boolean',
    'BigInt',
    'Undefined',
    'Array',
    'Null',
    'Object',
  ] as const;
  const globals = [...names, 'Worklet' as const, 'Initializer' as const].map((name) => [
    `_createSerializable${name}`,
    module[`createSerializable${name}`],
  ]);
  return {
    __workletsModuleProxy: module,
    ...Object.fromEntries(globals),
    _createSerializableSynchronizable: (value: unknown) => value,
  };
}
