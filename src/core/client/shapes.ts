/**
 * Reads a part of a reply and gives it as its type says. Throws `OddReplyError` if it can't be read. What a reply holds
 * beyond its description stays as it is.
 */
export type Shape<T> = {
  (value: unknown): T;
  /** Gives what stands in a record, or for a whole reply, if this can't be read. Without it, the whole can't be read. */
  standIn?: () => T;
};
/** The type that a shape gives. */
export type Shaped<S> = S extends (value: unknown) => infer T ? T : never;

/** The service has sent something else than it promises. */
export class OddReplyError extends Error {
  override name = 'OddReplyError';
}

const refuse = (value: unknown): never => {
  throw new OddReplyError(
    `The service sent ${value === null ? 'null' : typeof value} where it promises something else`,
  );
};

/** `standIn` gives what `shape` reads if nothing readable came: `orElse(record({ name: text }), () => ({}))`. */
export const orElse = <T>(shape: Shape<T>, standIn: () => unknown): Shape<T> =>
  Object.assign((value: unknown) => shape(value), { standIn: () => shape(standIn()) });

/** Reads a field of a record, or a whole reply. */
export function readOrStandIn<T>(shape: Shape<T>, value: unknown): T {
  const { standIn } = shape;
  if (!standIn) return shape(value);
  // Long lists lack many fields, and errors are slow.
  return value === null || value === undefined ? standIn() : readOr(shape, value, standIn);
}

// ---------- What is only shown. Without it, an empty value stands in.

export const text: Shape<string> = orElse(
  (value) => (typeof value === 'string' ? value : refuse(value)),
  () => '',
);

export const textOrNumber: Shape<string | number> = orElse(
  (value) => (typeof value === 'number' ? value : text(value)),
  () => '',
);

export const number: Shape<number> = orElse(
  (value) => (typeof value === 'number' ? value : Number(value) || refuse(value)),
  () => 0,
);

/** Only `true` counts as true. */
export const flag: Shape<boolean> = orElse(
  (value) => (typeof value === 'boolean' ? value : refuse(value)),
  () => false,
);

/** One of several words. `other` stands in for an unknown one. */
export function oneOf<const Word extends string>(words: readonly Word[], other?: NoInfer<Word>): Shape<Word> {
  const word: Shape<Word> = (value) => (words.includes(value as Word) ? (value as Word) : refuse(value));
  return other === undefined ? word : orElse(word, () => other);
}

// ---------- What a record can't do without: nobody could open or change it.

export const numberId: Shape<number> = (value) => (typeof value === 'number' ? value : Number(value) || refuse(value));

export const textId: Shape<string> = (value) =>
  typeof value === 'number' ? String(value) : text(value) || refuse(value);

export const anyId: Shape<string | number> = (value) => (typeof value === 'number' ? value : textId(value));

/** Anything but nothing. */
export const something: Shape<unknown> = (value) => value ?? refuse(value);

// ---------- What may be missing. It also counts as missing if it can't be read.

export const nullable =
  <T>(shape: Shape<T>): Shape<T | null> =>
  (value) =>
    value === null || value === undefined ? null : readOr(shape, value, () => null);

export const optional =
  <T>(shape: Shape<T>): Shape<T | undefined> =>
  (value) =>
    value === null || value === undefined ? undefined : readOr(shape, value, () => undefined);

/** A field that the service leaves out or sends as null. */
export const nullish =
  <T>(shape: Shape<T>): Shape<T | null | undefined> =>
  (value) =>
    value === null || value === undefined ? value : readOr(shape, value, () => null);

/** For a whole reply: null if the service has no such record. */
export const ifAny =
  <T>(shape: Shape<T>): Shape<T | null> =>
  (value) =>
    value === null || value === undefined ? null : shape(value);

// ---------- What holds others

type Fields = Record<string, Shape<unknown>>;
type MayLack<F extends Fields> = { [Name in keyof F]: undefined extends Shaped<F[Name]> ? Name : never }[keyof F];
export type RecordOf<F extends Fields> = { [Name in Exclude<keyof F, MayLack<F>>]: Shaped<F[Name]> } & {
  [Name in MayLack<F>]?: Shaped<F[Name]>;
} extends infer Whole
  ? { [Name in keyof Whole]: Whole[Name] }
  : never;

/** An object with these fields. It is mended in place: replies are large, and nobody else holds them yet. */
export function record<F extends Fields>(fields: F): Shape<RecordOf<F>> {
  const names = Object.keys(fields);
  const shapes = Object.values(fields);
  return (value) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return refuse(value);
    const given = value as Record<string, unknown>;
    for (let index = 0; index < names.length; index++) {
      const name = names[index]!;
      const came = given[name];
      const mended = readOrStandIn(shapes[index]!, came);
      if (mended !== came) given[name] = mended;
    }
    return value as RecordOf<F>;
  };
}

/** Rows that can't be read are left out. */
export const list =
  <T>(row: Shape<T>): Shape<T[]> =>
  (value) => {
    if (!Array.isArray(value)) return refuse(value);
    let readable: T[] | null = null;
    for (let index = 0; index < value.length; index++) {
      const came: unknown = value[index];
      const mended = readOr(row, came, leaveOut);
      if (!readable && mended === came) continue;
      readable ??= value.slice(0, index) as T[];
      if (mended !== LEFT_OUT) readable.push(mended);
    }
    return readable ?? (value as T[]);
  };

/** An object with a value for each key. Values that can't be read are left out. */
export const map =
  <T>(entry: Shape<T>): Shape<Record<string, T>> =>
  (value) => {
    const entries = Object.entries(record({})(value) as Record<string, unknown>);
    const readable = entries.map(([key, came]) => [key, readOr(entry, came, leaveOut)] as const);
    return Object.fromEntries(readable.filter((pair): pair is [string, T] => pair[1] !== LEFT_OUT));
  };

/** Records of several kinds, told apart by the word in `field`. */
export const kinds =
  <Field extends string, Kinds extends Record<string, Shape<object>>>(
    field: Field,
    shapes: Kinds,
  ): Shape<{ [Kind in keyof Kinds]: { [name in Field]: Kind } & Shaped<Kinds[Kind]> }[keyof Kinds]> =>
  (value) => {
    const kind = (record({})(value) as Record<string, unknown>)[field] as string;
    return (Object.hasOwn(shapes, kind) ? shapes[kind]!(value) : refuse(value)) as never;
  };

const LEFT_OUT = Symbol('left out');
const leaveOut = (): typeof LEFT_OUT => LEFT_OUT;

function readOr<T, Other>(shape: Shape<T>, value: unknown, getOther: () => Other): T | Other {
  try {
    return shape(value);
  } catch (error) {
    if (error instanceof OddReplyError) return getOther();
    throw error;
  }
}
