/*
 * Takes a tapped message from the push store to its episode. While nobody is signed in, the
 * message stays in the store and the sign-in page is pushed; the effect runs again when `userId`
 * arrives. The message is then cleared and leads to the episode, or to an alert if it was meant
 * for another account.
 */
import { useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useStore } from 'zustand';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation } from '@/navigation/contentNavigation';
import { usePlayerOverlay } from '@/navigation/PlayerOverlayProvider';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import type { PushNotifications } from './createPushNotifications';
import type { PushMessage } from './pushMessage';

/** Goes to the episode of a tapped message, by way of the sign-in when nobody is signed in. */
export function useOpenedPushMessage(push: PushNotifications, userId: string | null) {
  const message = useStore(push.state, ({ opened }) => opened);
  const { openContent } = useContentNavigation();
  const { closePlayerAndQueue } = usePlayerOverlay();
  const router = useRouter();
  const alert = useAlertDialog();
  const { t } = useTranslation();
  const askedToSignInFor = useRef<PushMessage | null>(null);

  useEffect(() => {
    if (!message) return;
    if (!userId) {
      // The effect may run again for the same message while signed out, for instance when `router`
      // or `t` changes. Remembering the message object prevents a second sign-in page.
      if (askedToSignInFor.current !== message) router.push('/sign-in');
      askedToSignInFor.current = message;
      return;
    }
    // Cleared before acting, so a later run finds no message and does not navigate or alert twice.
    push.markOpened();
    if (message.recipientUserId === userId) {
      closePlayerAndQueue();
      openContent({ pathname: '/episodes/[id]', params: { id: message.episodeSeq } });
    } else {
      alert({
        title: t('notifications.otherAccountTitle'),
        description: t('notifications.otherAccountDescription'),
      });
    }
  }, [alert, closePlayerAndQueue, message, openContent, push, router, t, userId]);
}
