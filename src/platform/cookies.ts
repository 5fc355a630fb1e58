import { TurboModuleRegistry, type TurboModule } from 'react-native';

type Networking = TurboModule & { clearCookies: (callback: (hadAny: boolean) => void) => void };

/** Removes every cookie that the phone keeps for the app's requests. */
export const clearCookies = (): Promise<void> =>
  new Promise((resolve) => TurboModuleRegistry.getEnforcing<Networking>('Networking').clearCookies(() => resolve()));
