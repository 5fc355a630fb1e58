/*
 * Binds push registration to the phone's secure store and the system clock. Importers share this
 * one instance, because its queue and latest target live in memory.
 */
import { getRandomBytes, randomUUID } from 'expo-crypto';
import { apiClient } from '@/core/client/apiClient';
import { systemClock } from '@/core/clock';
import { runtimeConfig } from '@/core/runtimeConfig';
import * as secureStore from '@/platform/secureStore';
import { createPushRegistration } from './createPushRegistration';

export const { syncPushRegistration, revokePushRegistration } = createPushRegistration({
  apiClient,
  store: secureStore,
  environment: runtimeConfig.appVariant,
  clock: systemClock,
  createUuid: randomUUID,
  getRandomBytes,
});
