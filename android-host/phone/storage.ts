import type { ExpoStubs, TurboStubs } from '../script/nativeModules';

type Values = Record<string, string>;
type Done = (error: null, result?: unknown) => void;

/**
 * The phone's two key-value stores. They write into the given records, so that a test can start the app again with
 * them.
 */
export function createStorage(values: Values, secrets: Values): { turbo: TurboStubs; expo: ExpoStubs } {
  const removeAll = (keys: string[]) => keys.forEach((key) => delete values[key]);
  const read = (key: string) => secrets[key] ?? null;
  const write = (value: string, key: string) => void (secrets[key] = value);
  return {
    turbo: {
      RNCAsyncStorage: {
        multiGet: (keys: string[], done: Done) =>
          done(
            null,
            keys.map((key) => [key, values[key] ?? null]),
          ),
        multiSet(pairs: [string, string][], done: Done) {
          Object.assign(values, Object.fromEntries(pairs));
          done(null);
        },
        multiRemove(keys: string[], done: Done) {
          removeAll(keys);
          done(null);
        },
        multiMerge(pairs: [string, string][], done: Done) {
          for (const [key, value] of pairs)
            values[key] = JSON.stringify({ ...JSON.parse(values[key] ?? '{}'), ...JSON.parse(value) });
          done(null);
        },
        getAllKeys: (done: Done) => done(null, Object.keys(values)),
        clear(done: Done) {
          removeAll(Object.keys(values));
          done(null);
        },
      },
    },
    expo: {
      ExpoSecureStore: {
        getValueWithKeyAsync: read,
        getValueWithKeySync: read,
        setValueWithKeyAsync: write,
        setValueWithKeySync: write,
        deleteValueWithKeyAsync: (key: string) => void delete secrets[key],
      },
    },
  };
}
