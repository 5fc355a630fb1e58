/**
 * Makes Node's engine like that of the Android app (Hermes, release 250829098). What Hermes lacks is removed, so that
 * calls fail here as they would on a phone.
 */
type Realm = typeof globalThis;

const languageGlobals = new Set(
  `globalThis Infinity NaN undefined eval isFinite isNaN parseFloat parseInt decodeURI decodeURIComponent encodeURI
  encodeURIComponent escape unescape Object Function Boolean Symbol Error AggregateError EvalError RangeError
  ReferenceError SyntaxError TypeError URIError Number BigInt Math Date String RegExp Array Int8Array Uint8Array
  Uint8ClampedArray Int16Array Uint16Array Int32Array Uint32Array Float32Array Float64Array BigInt64Array
  BigUint64Array Map Set WeakMap WeakSet WeakRef ArrayBuffer DataView JSON Promise Reflect Proxy Intl console
  TextEncoder atob btoa`.split(/\s+/),
);

/** Removes all globals from `realm` that the engine doesn't have. Node modules that need them import them by name. */
export function trimToEngine(realm: Realm): void {
  for (const name of Object.getOwnPropertyNames(realm))
    if (!languageGlobals.has(name)) delete (realm as Record<string, unknown>)[name];

  const typedArray = Object.getPrototypeOf(realm.Int8Array.prototype);
  const iterator = Object.getPrototypeOf(Object.getPrototypeOf(new realm.Array()[Symbol.iterator]()));
  const absent: [owner: object, names: string][] = [
    [realm.Array, 'fromAsync'],
    [realm.Array.prototype, 'toSorted'],
    [typedArray, 'toSorted toReversed with'],
    [iterator, 'map filter take drop flatMap reduce toArray forEach some every find'],
    [realm.Object, 'groupBy'],
    [realm.Map, 'groupBy'],
    [realm.Promise, 'withResolvers try'],
    [realm.ArrayBuffer.prototype, 'resize transfer transferToFixedLength'],
    [realm.RegExp, 'escape'],
    [
      realm.Intl,
      'PluralRules RelativeTimeFormat ListFormat DisplayNames Locale Segmenter DurationFormat supportedValuesOf',
    ],
    [realm.Intl.DateTimeFormat.prototype, 'formatRange formatRangeToParts'],
    [realm.Intl.NumberFormat.prototype, 'formatRange formatRangeToParts'],
  ];
  for (const [owner, names] of absent)
    for (const name of names.split(' ')) delete (owner as Record<string, unknown>)[name];
}
