import type { NotificationResponse } from 'expo-notifications';
import { platformCapabilities } from '@/core/platformCapabilities';
import { noteFailure } from '@/core/noteFailure';
import { i18n } from '@/locales/i18n';
import { getAppState } from '@/platform/appState';
import type { PendingClip } from './clipRecords';

/** The library's clips; a tapped notification leads there. */
export const CLIP_ATTENTION_URL = '/library/clips';
const CHANNEL = 'clips';

/** While the app is in the background, each clip that needs the listener gets a notification. */
export function notifyClipFailure({ episodeTitle: title }: PendingClip, code: string | undefined): void {
  if (getAppState() === 'active') return;
  const reason = code === 'EPISODE_NOT_TRANSCRIBED' ? 'attentionNotTranscribed' : 'attentionOther';
  notifyClipAttention({
    title: i18n.t('clips.capture.states.failed'),
    body: i18n.t(`clips.capture.${reason}`, { title }),
    channelName: i18n.t('clips.capture.channelName'),
  }).catch((error) => noteFailure('clips: notify', error));
}

/** Posts a notification if the app has the permission. It never asks for it. */
async function notifyClipAttention({
  body,
  channelName,
  title,
}: Record<'title' | 'body' | 'channelName', string>): Promise<void> {
  if (!platformCapabilities.pushNotifications) return;
  const notifications = await import('@/platform/notifications');
  if (!(await notifications.getPermissionsAsync()).granted) return;
  await notifications.setNotificationChannelAsync(CHANNEL, {
    name: channelName,
    importance: notifications.AndroidImportance.DEFAULT,
  });
  await notifications.scheduleNotificationAsync({
    content: { title, body, data: { url: CLIP_ATTENTION_URL } },
    trigger: { channelId: CHANNEL },
  });
}

/** Calls `open` for each tap on such a notification, also for the one that started the app. */
export function subscribeClipAttentionTaps(open: () => void): () => void {
  let isOver = false;
  let stop = () => {};
  // Imported later, so that the first screen doesn't wait for the package.
  import('@/platform/notifications').then(
    (notifications) => {
      if (isOver) return;
      let opened: string | null = null;
      const take = ({ notification: { request } }: NotificationResponse) => {
        // The tap that started the app may come twice: as an event and as the last response.
        if (request.content.data?.url !== CLIP_ATTENTION_URL || request.identifier === opened) return;
        opened = request.identifier;
        notifications.clearLastNotificationResponse();
        open();
      };
      const subscription = notifications.addNotificationResponseReceivedListener(take);
      stop = () => subscription.remove();
      const first = notifications.getLastNotificationResponse();
      if (first) take(first);
    },
    () => {},
  );
  return () => {
    isOver = true;
    stop();
  };
}
