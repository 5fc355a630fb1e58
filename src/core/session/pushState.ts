import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';
import type { TextStore } from './sessionStorage';

const pushDevice = onFirstUse(() =>
  z.object({
    installationId: z.uuid(),
    environment: z.enum(['production', 'beta']),
    /** Proves to the service that it was this installation that registered. */
    revocationKey: z.string().regex(/^[0-9a-f]{64}$/),
    userId: z.string(),
  }),
);

const pushRegistrationState = onFirstUse(() =>
  z.object({
    /** Made once; the same for every account that uses this installation. */
    installationId: z.uuid(),
    active: pushDevice.nullable(),
    /** Registrations that the service must still be told to end, oldest first. */
    pending: z.array(pushDevice),
  }),
);

export type RegisteredPushDevice = z.infer<typeof pushDevice>;
export type PushRegistrationState = z.infer<typeof pushRegistrationState>;

/** Null when nothing is stored. A text that can't be read fails: its revocations must not be lost. */
export async function loadPushState(store: TextStore, key: string): Promise<PushRegistrationState | null> {
  const text = await store.getItemAsync(key);
  if (text === null) return null;
  try {
    return pushRegistrationState.parse(JSON.parse(text));
  } catch {
    throw new Error('Invalid push registration state');
  }
}

export const savePushState = (store: TextStore, key: string, state: PushRegistrationState): Promise<void> =>
  store.setItemAsync(key, JSON.stringify(state));
