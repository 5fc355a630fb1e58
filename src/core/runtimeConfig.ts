import Constants from 'expo-constants';
import { pageOrigin } from '@/platform/pageOrigin';
import { resolveRuntimeConfig } from './resolveRuntimeConfig';

/** The settings of this build. See `resolveRuntimeConfig` for each of them. */
export const runtimeConfig = resolveRuntimeConfig(Constants.expoConfig?.extra ?? {}, pageOrigin);

/** The missing build settings without which nobody can sign in. */
export function getMissingAuthConfiguration(config = runtimeConfig): string[] {
  return [
    ...(config.supabaseUrl === null ? ['AUTH_SERVICE_URL'] : []),
    ...(config.supabasePublishableKey === null ? ['AUTH_SERVICE_PUBLISHABLE_KEY'] : []),
  ];
}
