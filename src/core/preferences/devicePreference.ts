import type { SQLiteDatabase } from 'expo-sqlite';
import { useEffect } from 'react';
import { useStore } from 'zustand';
import { createStore, type StoreApi } from 'zustand/vanilla';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { noteFailure } from '@/core/noteFailure';
import { DEVICE_SCOPE, getLocalPreference, setLocalPreference } from './localPreferences';
import type { DevicePreferenceKey } from './preferenceKeys';

/** One of zod, or a simpler one for what the first frame needs: zod takes long to load. */
type Schema<Value> = { safeParse: (stored: unknown) => { data?: Value } };
type Update<Value> = (change: (current: Value) => Value) => void;
type Entry<Value> = { value: StoreApi<Value | null>; load: () => void; update: Update<Value> };

/**
 * Creates the hook of one device preference. It gives the value, null until it is loaded, and a function to change it.
 * All components of the same root see a change at once; it is stored in the background.
 */
export const createDevicePreference = <Value>(key: DevicePreferenceKey, schema: Schema<Value>, defaultValue: Value) =>
  createPreferenceHook(key, schema, defaultValue, null);

/**
 * The same for screens that don't wait: the hook gives the default until the stored value is loaded. If the listener
 * changes the value earlier, the stored one is replaced.
 */
export const createReadyDevicePreference = <Value>(
  key: DevicePreferenceKey,
  schema: Schema<Value>,
  defaultValue: Value,
) => createPreferenceHook(key, schema, defaultValue, defaultValue) as () => [value: Value, update: Update<Value>];

function createPreferenceHook<Value>(
  key: DevicePreferenceKey,
  schema: Schema<Value>,
  defaultValue: Value,
  firstValue: Value | null,
) {
  const entries = new WeakMap<SQLiteDatabase, Entry<Value>>();

  return function useDevicePreference(): [value: Value | null, update: Update<Value>] {
    const database = useDatabase();
    let entry = entries.get(database);
    if (!entry) entries.set(database, (entry = createEntry(database, key, schema, defaultValue, firstValue)));

    const value = useStore(entry.value);
    useEffect(() => entry.load(), [entry]);
    return [value, entry.update];
  };
}

function createEntry<Value>(
  database: SQLiteDatabase,
  key: DevicePreferenceKey,
  schema: Schema<Value>,
  defaultValue: Value,
  firstValue: Value | null,
): Entry<Value> {
  const value = createStore<Value | null>(() => firstValue);
  let hasStartedLoading = false;
  let isChanged = false;

  const read = async (): Promise<Value> => {
    const stored = await getLocalPreference(database, DEVICE_SCOPE, key);
    return (stored !== null ? schema.safeParse(stored).data : undefined) ?? defaultValue;
  };
  return {
    value,
    load() {
      if (hasStartedLoading) return;
      hasStartedLoading = true;
      void read()
        .catch((error) => {
          noteFailure(`preferences: read ${key}`, error);
          return defaultValue;
        })
        .then((loaded) => {
          if (!isChanged) value.setState(loaded, true);
        });
    },
    update(change) {
      const current = value.getState();
      if (current === null) return;
      isChanged = true;
      const next = change(current);
      value.setState(next, true);
      // Writes are stored in call order. If a write fails, the choice stays on the screen.
      setLocalPreference(database, DEVICE_SCOPE, key, next).catch((error) =>
        noteFailure(`preferences: store ${key}`, error),
      );
    },
  };
}
