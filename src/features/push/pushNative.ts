import { runtimeConfig } from '@/core/runtimeConfig';
import { i18n } from '@/locales/i18n';
import type { PushMessaging } from '@/platform/push.types';

/** "denied": the phone won't ask again, or the listener has turned our kind of notification off. */
export type PushPermission = 'granted' | 'denied' | 'undetermined' | 'unavailable';

export type PushNative = PushMessaging & {
  getPermission: () => Promise<PushPermission>;
  /** Shows the system's question. */
  requestPermission: () => Promise<PushPermission>;
};

const CHANNEL = 'episode-processing';

/** Push messages and the permission to show them; null in a build or on a phone without them. */
export async function getPushNative(): Promise<PushNative | null> {
  if (!runtimeConfig.pushEnabled) return null;
  // Loaded on first use: the first screen waits for none of it.
  const [{ getPushMessaging }, notifications] = await Promise.all([
    import('@/platform/push'),
    import('@/platform/notifications'),
  ]);
  const messaging = getPushMessaging();
  if (!messaging) return null;
  const { AndroidImportance } = notifications;

  const writeChannel = () =>
    notifications.setNotificationChannelAsync(CHANNEL, {
      name: i18n.t('notifications.channelName'),
      importance: AndroidImportance.DEFAULT,
    });

  async function getPermission(): Promise<PushPermission> {
    const { granted, canAskAgain } = await notifications.getPermissionsAsync();
    if (!granted) return canAskAgain ? 'undetermined' : 'denied';
    const channel = await notifications.getNotificationChannelAsync(CHANNEL);
    return channel?.importance === AndroidImportance.NONE ? 'denied' : 'granted';
  }

  return {
    ...messaging,
    getPermission,
    async requestPermission() {
      await writeChannel();
      await notifications.requestPermissionsAsync();
      return getPermission();
    },
    async getToken() {
      await writeChannel();
      return messaging.getToken();
    },
  };
}
