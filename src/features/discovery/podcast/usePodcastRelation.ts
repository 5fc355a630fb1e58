import { useRouter } from 'expo-router';
import { queryKeys } from '@/core/client/queryKeys';
import type { PodcastDetail } from '@/core/client/records/podcasts';
import { useAuth } from '@/core/session/AuthProvider';
import { usePodcastActions } from '@/features/actions/usePodcastActions';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';
import { useToast } from '@/ui/toast/ToastProvider';

/** The star or the notifications of a followed podcast. */
export type PodcastMark = { isOn: boolean; isBusy: boolean; toggle: () => void };

export type PodcastRelation = {
  isFollowing: boolean;
  isPrivate: boolean;
  followLabel: string;
  isFollowBusy: boolean;
  pressFollow: () => void;
  /** Null unless the listener follows the podcast. */
  star: PodcastMark | null;
  notifications: PodcastMark | null;
};

/** Following, star and notifications. The controls change when the service has answered. */
export function usePodcastRelation({ followInfo, podcast }: PodcastDetail): PodcastRelation {
  const { t } = useTranslation();
  const router = useRouter();
  const alert = useAlertDialog();
  const toast = useToast();
  const isSignedIn = useAuth().user !== null;
  const actions = usePodcastActions(queryKeys.podcastDetail);
  const { act, running } = useAct<'follow' | 'star' | 'notify'>();

  const followed = isSignedIn ? followInfo : null;
  const row = { PodId: podcast.Id };

  const pressFollow = () => {
    if (!isSignedIn) router.push('/sign-in');
    else if (!followed) act('follow', () => actions.follow(row));
    else act('follow', () => actions.unfollow(row), { ask: () => actions.confirmUnfollow(followed) });
  };
  const setNotifications = async (isOn: boolean) => {
    await actions.setNotifications(row, isOn);
    if (!isOn) toast(t('podcast.notificationDisabled'));
    else alert({ description: t('podcast.notificationDescription'), title: t('podcast.notificationEnabled') });
  };

  return {
    isFollowing: followed !== null,
    isPrivate: followInfo?.IsPrivate === true,
    followLabel: t(!isSignedIn ? 'common.signIn' : followed ? 'podcast.following' : 'podcast.follow'),
    isFollowBusy: running.includes('follow'),
    pressFollow,
    star: followed && {
      isBusy: running.includes('star'),
      isOn: followed.IsFavorite,
      toggle: () => act('star', () => actions.toggleStar({ ...row, IsFavorite: followed.IsFavorite })),
    },
    notifications: followed && {
      isBusy: running.includes('notify'),
      isOn: followed.IsAutoHandle,
      toggle: () => act('notify', () => setNotifications(!followed.IsAutoHandle)),
    },
  };
}
