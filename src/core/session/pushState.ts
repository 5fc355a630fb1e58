import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';
import type { TextStore } from './sessionStorage';

const pushDevice = onFirstUse(() =>
  z.object({
    installationId: z.uuid(),
    environment: z.enum(['production', 'beta']),
    /** A secret that proves to the service that this installation made the registration. */
    revocationKey: z.string().regex(/^[0-9a-f]{64}$/),
    userId: z.string(),
  }),
);

const pushRegistrationState = onFirstUse(() =>
  z.object({
    /** Created once, and the same for all accounts that use this installation. */
    installationId: z.uuid(),
    active: pushDevice.nullable(),
    /** Registrations that still have to be revoked, the oldest first. */
    pending: z.array(pushDevice),
  }),
);

export type RegisteredPushDevice = z.infer<typeof pushDevice>;
export type PushRegistrationState = z.infer<typeof pushRegistrationState>;

/** Null if nothing is stored. Throws if the stored text can't be read, so that its revocations are not lost. */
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
