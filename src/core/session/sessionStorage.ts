import { noteFailure } from '@/core/noteFailure';
import type { SupportedStorage } from '@supabase/auth-js';

export type TextStore = {
  getItemAsync: (key: string) => Promise<string | null>;
  setItemAsync: (key: string, value: string) => Promise<void>;
  deleteItemAsync: (key: string) => Promise<void>;
};

/**
 * The secure store as the hosted client wants it. Every request asks for the session, and decrypting it takes the
 * phone some milliseconds each time: what was read or written is remembered.
 */
export function createSessionStorage(store: TextStore): SupportedStorage {
  const known = new Map<string, string | null>();
  return {
    async getItem(key) {
      if (!known.has(key)) {
        // What a phone can't decrypt any more is lost: its owner signs in again, and the app goes on.
        const stored = await store.getItemAsync(key).catch((error) => {
          noteFailure('session: read the stored one', error);
          return null;
        });
        // A write may have overtaken this first read.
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
