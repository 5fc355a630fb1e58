import type { Contract, Members } from '../contract/contract';

export type Stub = (this: any, ...args: any[]) => unknown;
export type TurboStubs = Record<string, Record<string, Stub>>;
/** Functions, constants and classes. A class is given as a function that creates it from its native base class. */
export type ExpoStubs = Record<string, Record<string, unknown>>;
type Call = { module: string; method: string; args: unknown[] };

type Listener = (...args: unknown[]) => void;

/** The event emitter of Expo's native half. */
class EventEmitter {
  #listeners = new Map<string, Set<Listener>>();

  addListener(event: string, listener: Listener) {
    const listeners = this.#listeners.get(event) ?? new Set();
    this.#listeners.set(event, listeners.add(listener));
    return { remove: () => listeners.delete(listener) };
  }
  removeListener(event: string, listener: Listener) {
    this.#listeners.get(event)?.delete(listener);
  }
  removeAllListeners(event: string) {
    this.#listeners.delete(event);
  }
  emit(event: string, ...args: unknown[]) {
    for (const listener of [...(this.#listeners.get(event) ?? [])]) listener(...args);
  }
  listenerCount(event: string) {
    return this.#listeners.get(event)?.size ?? 0;
  }
}
export class SharedObject extends EventEmitter {
  release() {}
}
class NativeModule extends EventEmitter {}
class SharedRef extends SharedObject {}

/**
 * Creates the native modules from the contract. What the contract doesn't name is missing, as on a phone. All functions
 * return an empty value, unless a stub says otherwise.
 */
export function createNativeModules(contract: Contract, stubs: { turbo: TurboStubs; expo: ExpoStubs }) {
  const calls: Call[] = [];

  const turboModules = new Map<string, object>();
  const getTurboModule = (name: string): object | null => {
    const description = contract.turboModules[name];
    if (!description) return null;
    const known = turboModules.get(name);
    if (known) return known;

    const module: Record<string, Stub> = { addListener() {}, removeListeners() {} };
    for (const [method, { isAsync, answer }] of Object.entries(description.methods))
      module[method] = (...args) => {
        calls.push({ module: name, method, args });
        const stub = stubs.turbo[name]?.[method];
        if (stub) return stub(...args);
        return isAsync ? Promise.resolve(structuredCloneOf(answer)) : structuredCloneOf(answer);
      };
    for (const event of description.events) module[event] = () => ({ remove() {} });
    turboModules.set(name, module);
    return module;
  };

  const addFunctions = (target: object, owner: string, members: Members, own: Record<string, unknown>) => {
    for (const [method, kind] of Object.entries(members.functions)) {
      const stub = own[method] as Stub | undefined;
      const value = function (this: unknown, ...args: unknown[]) {
        calls.push({ module: owner, method, args });
        return kind === 'async' ? (async () => stub?.apply(this, args))() : stub?.apply(this, args);
      };
      Object.defineProperty(target, method, { value, configurable: true, writable: true, enumerable: true });
    }
  };

  const expoModules = Object.entries(contract.expoModules).map(([name, description]) => {
    const own = stubs.expo[name] ?? {};
    const module: Record<string, unknown> = new NativeModule() as never;
    addFunctions(module, name, description, own);
    for (const value of description.values) module[value] = own[value];
    Object.assign(module, own.constants); // modules that native code creates at run time
    for (const [className, members] of Object.entries(description.classes)) {
      const Base = (own[className] as typeof SharedObject | undefined) ?? SharedObject;
      const Native = class extends Base {};
      addFunctions(Native.prototype, `${name}.${className}`, members, Base.prototype as never);
      module[className] = Native;
    }
    module.ViewPrototypes = Object.fromEntries(
      description.views.flatMap((view) => {
        const prototype = {};
        addFunctions(prototype, `${name}.${view.name}`, view, {});
        return [
          [name, prototype],
          [`${name}_${view.name}`, prototype],
        ];
      }),
    );
    return [name, module] as const;
  });

  // The app's own native module is in no package. It exists if a test gives stubs for it.
  const ownModules = Object.keys(stubs.expo)
    .filter((name) => !(name in contract.expoModules))
    .map((name) => [name, Object.assign(new NativeModule(), stubs.expo[name])] as const);

  const modules = Object.fromEntries([...expoModules, ...ownModules]);
  /** Which props and events a view has. React Native sends it no others. */
  const getViewConfig = (module: string, viewName?: string) => {
    const views = contract.expoModules[module]?.views ?? [];
    const view = views.find(({ name }) => name === viewName) ?? views[0];
    const toType = (event: string) => `top${event.replace(/^on/, '')}`;
    return {
      validAttributes: Object.fromEntries((view?.props ?? []).map((prop) => [prop, true])),
      directEventTypes: Object.fromEntries(
        (view?.events ?? []).map((event) => [toType(event), { registrationName: event }]),
      ),
    };
  };
  return { calls, getTurboModule, expo: { ...expoCore, getViewConfig, modules } };
}

const structuredCloneOf = (answer: unknown) => (answer === undefined ? undefined : JSON.parse(JSON.stringify(answer)));

const expoCore = {
  EventEmitter,
  NativeModule,
  SharedObject,
  SharedRef,
  uuidv4: () => 'xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx'.replace(/x/g, () => ((Math.random() * 16) | 0).toString(16)),
  uuidv5: (name: string) => name,
  reloadAppAsync: async () => {},
  expoModulesCoreVersion: { version: '57.0.0', major: 57, minor: 0, patch: 0 },
};
