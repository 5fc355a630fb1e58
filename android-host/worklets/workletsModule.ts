import type { Copies, Maker } from './copies';
import { appRealm, newObject, type Realm } from './realms';
import type { Scheduler } from './scheduler';

type Call = () => unknown;

/** The native half of react-native-worklets, for the script of the runtime `here`. */
export function createWorkletsModule(
  here: Realm,
  uiRealm: Realm & { evaluate: (code: string) => void },
  { copyOf, makerOf, refer, record, list, buffer, worklet, handle, remoteFunction }: Copies,
  scheduler: Scheduler,
  reportProblem: (text: string) => void,
) {
  const realms = [appRealm, uiRealm];
  const realmOf = (id: number) => realms.find((realm) => realm.id === id)!;
  const plain = (value: unknown) => refer(here, () => value);

  const runNow = (realm: Realm, fun: object) => {
    const result = (makerOf(fun)(realm) as Call)() as object | undefined;
    if (realm === uiRealm) scheduler.runMicrotasks();
    return result === undefined ? undefined : makerOf(result)(here);
  };

  const makers = {
    createSerializableString: plain,
    createSerializableNumber: plain,
    createSerializableBoolean: plain,
    createSerializableBigInt: plain,
    createSerializableUndefined: () => plain(undefined),
    createSerializableNull: () => plain(null),
    createSerializableHostObject: plain,
    createSerializableObject: (fields: Record<string, object>, _keep?: boolean, source?: object) =>
      refer(here, record(fields, source && copyOf(source))),
    createSerializableTurboModuleLike(fields: Record<string, object>, prototype: object) {
      const make = record(fields);
      return refer(here, (realm) => Object.setPrototypeOf(make(realm), prototype));
    },
    createSerializableArray(refs: object[]) {
      const { make, items } = list(refs);
      return refer(here, make, items);
    },
    createSerializableArrayBuffer: (source: ArrayBuffer) => refer(here, buffer(source)),
    createSerializableArrayBufferView(type: string, source: ArrayBuffer, offset: number, length: number) {
      const make = buffer(source);
      return refer(here, (realm) => new realm.globals[type](make(realm), offset, length));
    },
    createSerializableMap(keys: object[], values: object[]) {
      const [keyMakers, valueMakers] = [keys.map(makerOf), values.map(makerOf)];
      return refer(here, (realm) => {
        const copy = new realm.globals.Map();
        keyMakers.forEach((key, index) => copy.set(key(realm), valueMakers[index]!(realm)));
        return copy;
      });
    },
    createSerializableSet(values: object[]) {
      const { make } = list(values);
      return refer(here, (realm) => new realm.globals.Set(make(realm) as unknown[]));
    },
    createSerializableError: (name: string, message: string, stack = '') =>
      refer(here, (realm) => Object.assign(new realm.globals.Error(message), { name, stack })),
    createSerializableRegExp: (source: string, flags: string) =>
      refer(here, (realm) => new realm.globals.RegExp(source, flags)),
    createSerializableInitializer: (fields: Record<string, object>) => refer(here, handle(fields)),
    createSerializableWorklet: (fields: Record<string, object>) => refer(here, worklet(fields)),
    createSerializableNonWorkletFunction: (fun: unknown, name: string) => refer(here, remoteFunction(here, fun, name)),
    createCustomSerializable(data: object, type: number) {
      const make = makerOf(data);
      return refer(here, (realm) => realm.globals.__customSerializableUnpacker(make(realm), type));
    },
    createSerializableLEGACY: (value: unknown, source?: object) =>
      typeof value === 'object' && value !== null
        ? makers.createSerializableObject(value as Record<string, object>, false, source)
        : plain(value),
  };

  /** A value that exists in one runtime. The other uses it through a "guest" object. */
  const createShareable = (
    homeId: number,
    initial: object,
    now: boolean,
    decorateHost: object,
    decorateGuest: object,
  ) => {
    const home = realmOf(homeId);
    let original: unknown;
    const getOriginal = () =>
      (original ??= home.globals.__shareableHostUnpacker(makerOf(initial)(home), makerOf(decorateHost)(home)));
    const make: Maker = (realm) =>
      realm === home
        ? getOriginal()
        : realm.globals.__shareableGuestUnpacker(homeId, refer(realm, make), makerOf(decorateGuest)(realm));
    if (now) getOriginal();
    return refer(here, make);
  };

  /** A value that both runtimes can read and write synchronously. */
  const synchronizable = {
    createSynchronizable(initial: object) {
      const make: Maker = (realm) => realm.globals.__synchronizableUnpacker(refer(realm, make));
      synchronized.set(make, makerOf(initial));
      return make(here);
    },
    synchronizableGetDirty: (ref: object) => synchronized.get(makerOf(ref))!(here),
    synchronizableGetBlocking: (ref: object) => synchronized.get(makerOf(ref))!(here),
    synchronizableSetBlocking: (ref: object, value: object) => void synchronized.set(makerOf(ref), makerOf(value)),
    synchronizableLock() {},
    synchronizableUnlock() {},
  };

  return {
    ...makers,
    ...synchronizable,
    createShareable,
    /** The functions that rebuild copied values, each as code, location and source map. */
    loadUnpackers(...code: string[]) {
      for (let index = 0; index < code.length; index += 3) uiRealm.evaluate(`(${code[index]})();`);
    },
    registerCustomSerializable(determine: object, pack: object, unpack: object, typeId: number) {
      const [isOfType, toData, toValue] = [determine, pack, unpack].map((fun) => makerOf(fun)(uiRealm));
      uiRealm.globals.__customSerializationRegistry.push({
        determine: isOfType,
        pack: toData,
        unpack: toValue,
        typeId,
      });
    },
    scheduleOnRN: (fun: object, args?: object) =>
      scheduler.postToApp(makerOf(fun), args === undefined ? () => [] : makerOf(args)),
    handlePromise(settle: object, value: object) {
      const make = makerOf(value);
      scheduler.postToApp(makerOf(settle), (realm) => [make(realm)]);
    },
    scheduleOnUI(calls: object) {
      for (const call of copyOf(calls)!.items!) scheduler.postToUi(() => (call(uiRealm) as Call)());
    },
    scheduleOnRuntimeWithId(id: number, fun: object) {
      const make = makerOf(fun);
      scheduler.postToUi(() => (make(realmOf(id)) as Call)());
    },
    runOnUISync: (fun: object) => runNow(uiRealm, fun),
    runOnRuntimeSyncWithId: (id: number, fun: object) => runNow(realmOf(id), fun),
    reportFatalErrorOnJS: (message: string, stack: string, name: string) =>
      reportProblem(`worklet: ${name}: ${message}\n${stack}`),
    getStaticFeatureFlag: () => false,
    setDynamicFeatureFlag() {},
    getUIRuntimeHolder: () => newObject(here),
    getUISchedulerHolder: () => newObject(here),
  };
}

/** The latest value of each synchronizable, shared by both runtimes. */
const synchronized = new WeakMap<Maker, Maker>();

export type WorkletsModule = ReturnType<typeof createWorkletsModule>;
