import { noteFailure } from '@/core/noteFailure';
import type { SupportedStorage } from '@supabase/auth-js';

export type TextStore = {
  getItemAsync: (key: string) => Promise<string | null>;
  setItemAsync: (key: string, value: string) => Promise<void>;
  deleteItemAsync: (key: string) => Promise<void>;
};

/**
 * The secure store in the form that the hosted client needs. Values are kept in memory: every request reads the
 * session, and the phone needs some milliseconds to decrypt it.
 */
export function createSessionStorage(store: TextStore): SupportedStorage {
  const known = new Map<string, string | null>();
  return {
    async getItem(key) {
      if (!known.has(key)) {
        // If the phone can't decrypt the session any more, it is lost. The listener has to sign in again.
        const stored = await store.getItemAsync(key).catch((error) => {
          noteFailure('session: read the stored one', error);
          return null;
        });
        // A write may have finished before this first read.
        if (!known.has(key)) known.set(key, stored);
      }
      return known.get(key) ?? null;
    },
    async setItem(key, value) {
      known.set(key, value);
      await store.setItemAsync(key, value);
    },
    async removeItem(key) {
      known.set(key, null);
      await store.deleteItemAsync(key);
    },
  };
}
