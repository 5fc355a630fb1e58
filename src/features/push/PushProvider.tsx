/*
 * Connects the push notifications object to the app: one object is made per database, and effects
 * tell it who is signed in and which episode is being read. Its store gives back the permission,
 * the registration error and the banner. The first two go to the screens through the context, the
 * banner is drawn above sheets. Starting and refreshing wait for the first screen.
 */
import { useGlobalSearchParams, usePathname } from 'expo-router';
import type { SQLiteDatabase } from 'expo-sqlite';
import { useEffect, useLayoutEffect, useMemo, type ReactNode } from 'react';
import { Linking } from 'react-native';
import { useStore } from 'zustand';
import { registerAccountReset } from '@/core/accountChanges';
import { queryClient } from '@/core/client/queryClient';
import { invalidateEpisodeProcessed } from '@/core/client/queryKeys';
import { systemClock } from '@/core/clock';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { DEVICE_SCOPE, getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useAuth } from '@/core/session/AuthProvider';
import { syncPushRegistration } from '@/core/session/pushRegistration';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { subscribeNetworkState } from '@/platform/networkState';
import { AfterFirstScreen } from '@/ui/rendering/AfterFirstScreen';
import { AboveSheets } from '@/ui/sheet/NativeSheet';
import { createPushNotifications, type PushNotifications } from './createPushNotifications';
import { PushBanner } from './PushBanner';
import { getPushNative } from './pushNative';
import { useOpenedPushMessage } from './useOpenedPushMessage';
import { PushContext } from './usePushNotifications';

/**
 * Belongs to the module, so it outlives a remount of the provider and is shared by every object
 * that create makes.
 */
const openedNotifications = new Set<string>();

const create = (database: SQLiteDatabase) =>
  createPushNotifications({
    variant: runtimeConfig.appVariant,
    clock: systemClock,
    getNative: getPushNative,
    syncRegistration: syncPushRegistration,
    onEpisodeProcessed: () => void invalidateEpisodeProcessed(queryClient),
    // A function, so the state is read at the moment of asking and not when the object is made.
    isAppActive: () => getAppState() === 'active',
    subscribeAppState,
    subscribeNetworkState,
    openSystemSettings: () => Linking.openSettings(),
    opened: openedNotifications,
    // The key names no user, so accounts on the same device share this time.
    readRemindedAt: () => getLocalPreference(database, DEVICE_SCOPE, 'push.remindedAt'),
    writeRemindedAt: (time) => setLocalPreference(database, DEVICE_SCOPE, 'push.remindedAt', time),
  });

/** Tells listeners that an episode they asked for is ready, and takes them to it. Mounted once, around all screens. */
export function PushProvider({ children }: { children: ReactNode }) {
  const database = useDatabase();
  // Another database gives another object, and the effects below then run again for it.
  const push = useMemo(() => create(database), [database]);
  const userId = useAuth().user?.id ?? null;
  const { permission, registrationError, banner } = useStore(push.state);

  // A layout effect runs before the passive ones of the same commit, so the refresh in
  // Registration already finds the new user.
  useLayoutEffect(() => push.setSignedIn(userId), [push, userId]);
  useReadEpisode(push);
  useEffect(
    // A message tapped while signed out waits for the sign-in: that is no change from one account to another.
    () => registerAccountReset(({ previousUserId }) => previousUserId !== null && push.forget()),
    [push],
  );
  useOpenedPushMessage(push, userId);

  // The banner is left out, so its coming and going does not render the context's readers again.
  // The methods are taken off the object and must work without it.
  const value = useMemo(() => {
    const { refresh, requestPermission, offerPermission } = push;
    return { permission, registrationError, refresh, requestPermission, offerPermission };
  }, [push, permission, registrationError]);

  // A banner is drawn only for its recipient: after a change of account, one meant for the
  // previous user stays hidden.
  return (
    <PushContext value={value}>
      {children}
      <AfterFirstScreen>
        <Registration push={push} userId={userId} />
      </AfterFirstScreen>
      {banner && banner.recipientUserId === userId && (
        <AboveSheets>
          <PushBanner message={banner} onClose={push.hideBanner} onOpen={push.openBanner} />
        </AboveSheets>
      )}
    </PushContext>
  );
}

/**
 * Renders nothing. It is a component so that its effects begin only when AfterFirstScreen mounts
 * it.
 */
function Registration({ push, userId }: { push: PushNotifications; userId: string | null }) {
  // Stands before the refresh, so start runs first on mounting. What it returns serves as the
  // cleanup.
  useEffect(() => push.start(), [push]);
  // Runs again for each change of user, also on signing out.
  useEffect(() => void push.refresh(), [push, userId]);
  return null;
}

/** An episode that is being read needs no banner. */
function useReadEpisode(push: PushNotifications) {
  const pathname = usePathname();
  const { id } = useGlobalSearchParams();
  const episode = pathname.startsWith('/episodes/') && typeof id === 'string' ? id : null;
  useLayoutEffect(() => push.setReadEpisode(episode), [push, episode]);
}
