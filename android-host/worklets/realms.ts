import vm from 'node:vm';
import { trimToEngine } from '../script/engine';

type Globals = typeof globalThis & Record<string, any>;

/** One of the two script runtimes. They never share a value: each gets its own copy. */
export type Realm = { id: number; globals: Globals };

export const appRealm: Realm = { id: 1, globals: globalThis as Globals };

/** The second runtime. It runs worklets, for gestures and animations. */
export function createUiRealm(): Realm & { evaluate: (code: string) => void } {
  const context = vm.createContext({});
  const globals = vm.runInContext('globalThis', context) as Globals;
  trimToEngine(globals);
  return { id: 2, globals, evaluate: (code) => vm.runInContext(code, context, { filename: 'worklet' }) };
}

export const newObject = (realm: Realm, fields: object = {}): Record<string, unknown> =>
  Object.assign(new realm.globals.Object(), fields) as never;
