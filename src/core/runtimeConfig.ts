import Constants from 'expo-constants';
import { pageOrigin } from '@/platform/pageOrigin';
import { resolveRuntimeConfig } from './resolveRuntimeConfig';

/** What differs between builds, settled once at start. See `resolveRuntimeConfig` for each setting. */
export const runtimeConfig = resolveRuntimeConfig(Constants.expoConfig?.extra ?? {}, pageOrigin);

/** Names the build settings without which nobody can sign in. */
export function getMissingAuthConfiguration(config = runtimeConfig): string[] {
  return [
    ...(config.supabaseUrl === null ? ['AUTH_SERVICE_URL'] : []),
    ...(config.supabasePublishableKey === null ? ['AUTH_SERVICE_PUBLISHABLE_KEY'] : []),
  ];
}
