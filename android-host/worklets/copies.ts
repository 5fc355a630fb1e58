import { newObject, type Realm } from './realms';

/** Creates a copy of a value in the given runtime. Only copies can be passed between the two runtimes. */
export type Maker = (realm: Realm) => unknown;
/** The native object behind a reference of the script. `items` create the elements of a list. */
type Copy = { make: Maker; items?: Maker[] };

type Fields = Record<string, object>;

/** Maps the script's references to copies. `nativeState` is shared with the renderer, because views are passed too. */
export function createCopies(nativeState: WeakMap<object, unknown>) {
  const copyOf = (ref: object) => nativeState.get(ref) as Copy | undefined;

  const makerOf = (ref: object | undefined): Maker => {
    if (ref === undefined) return () => undefined;
    const copy = copyOf(ref);
    if (!copy?.make) throw new Error('Expected a value that was made for the other script runtime');
    return copy.make;
  };

  /** Creates a reference to a copy for the script of `realm`. */
  const refer = (realm: Realm, make: Maker, items?: Maker[]): object => {
    const ref = newObject(realm, { __serializableRef: true });
    nativeState.set(ref, { make, items } satisfies Copy);
    return ref;
  };

  /** Copies an object. `native` is the native object behind it, for example a view. */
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

  /**
   * A worklet is passed as source text with the values that it uses. The library builds the function in the other
   * runtime.
   */
  const worklet = (fields: Fields): Maker => {
    const parts = record(fields);
    return (realm) => realm.globals.__valueUnpacker(parts(realm), 'Worklet');
  };

  /** A value that is created once in each runtime. */
  const handle = (fields: Fields): Maker => {
    const parts = record(fields);
    return oncePerRealm((realm) => realm.globals.__valueUnpacker(parts(realm), 'Handle'));
  };

  /** Other functions are not copied. The other runtime gets an object with which it can schedule a call. */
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
