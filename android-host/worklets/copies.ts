import { newObject, type Realm } from './realms';

/** Makes a value anew in the given runtime: this is how a value crosses between the two. */
export type Maker = (realm: Realm) => unknown;
/** What stands behind a reference that the script holds. `items` are the makers of a list's elements. */
type Copy = { make: Maker; items?: Maker[] };

type Fields = Record<string, object>;

/**
 * The copies behind the script's references to them. `nativeState` is shared with the renderer, since views cross too.
 */
export function createCopies(nativeState: WeakMap<object, unknown>) {
  const copyOf = (ref: object) => nativeState.get(ref) as Copy | undefined;

  const makerOf = (ref: object | undefined): Maker => {
    if (ref === undefined) return () => undefined;
    const copy = copyOf(ref);
    if (!copy?.make) throw new Error('Expected a value that was made for the other script runtime');
    return copy.make;
  };

  /** Gives the script of `realm` a reference to a copy. */
  const refer = (realm: Realm, make: Maker, items?: Maker[]): object => {
    const ref = newObject(realm, { __serializableRef: true });
    nativeState.set(ref, { make, items } satisfies Copy);
    return ref;
  };

  /** An object; `native` is what the native side keeps behind the original (a view, for example). */
  const record = (fields: Fields, native?: unknown): Maker => {
    const makers = Object.entries(fields).map(([name, ref]) => [name, makerOf(ref)] as const);
    return (realm) => {
      const copy = newObject(realm);
      for (const [name, make] of makers) copy[name] = make(realm);
      if (native) nativeState.set(copy, native);
      return copy;
    };
  };

  const list = (refs: ArrayLike<object>) => {
    const items = Array.from(refs, makerOf);
    const make: Maker = (realm) => realm.globals.Array.from(items, (item) => item(realm));
    return { make, items };
  };

  const buffer = (source: ArrayBuffer): Maker => {
    const bytes = Uint8Array.from(new Uint8Array(source));
    return (realm) => new realm.globals.Uint8Array(bytes).buffer;
  };

  /** A worklet crosses as its source text with the values it closes over; the library puts it together there. */
  const worklet = (fields: Fields): Maker => {
    const parts = record(fields);
    return (realm) => realm.globals.__valueUnpacker(parts(realm), 'Worklet');
  };

  /** A value that is made once in each runtime. */
  const handle = (fields: Fields): Maker => {
    const parts = record(fields);
    return oncePerRealm((realm) => realm.globals.__valueUnpacker(parts(realm), 'Handle'));
  };

  /** Any other function stays where it is: the other runtime only gets a stand-in that can be scheduled back. */
  const remoteFunction = (home: Realm, fun: unknown, name: string): Maker => {
    const make: Maker = (realm) => {
      if (realm === home) return fun;
      const standIn = realm.globals.__remoteFunctionUnpacker(name);
      nativeState.set(standIn, { make } satisfies Copy);
      return standIn;
    };
    return make;
  };

  return { copyOf, makerOf, refer, record, list, buffer, worklet, handle, remoteFunction };
}

export type Copies = ReturnType<typeof createCopies>;

function oncePerRealm(make: Maker): Maker {
  const made = new Map<Realm, unknown>();
  return (realm) => {
    if (!made.has(realm)) made.set(realm, make(realm));
    return made.get(realm);
  };
}
