import { createContext, useContext } from 'react';
import type { PushPermission } from './pushNative';

export type PushContextValue = {
  permission: PushPermission;
  /** The service doesn't know this device for the signed-in account; `refresh` tries again. */
  registrationError: boolean;
  /** Never rejects. */
  refresh: () => Promise<void>;
  /** Asks, or opens the phone's settings once the choice is made. */
  requestPermission: () => Promise<void>;
  /** Explains notifications through `explain`, when it is time to, and asks if the listener agrees. */
  offerPermission: (explain: () => Promise<boolean>) => Promise<void>;
};

export const PushContext = createContext<PushContextValue | null>(null);

/** Null outside `PushProvider`. */
export const usePushNotifications = () => useContext(PushContext);
