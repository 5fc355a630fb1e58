import { useRouter } from 'expo-router';
import { queryKeys } from '@/core/client/queryKeys';
import type { PodcastDetail } from '@/core/client/records/podcasts';
import { useAuth } from '@/core/session/AuthProvider';
import { usePodcastActions } from '@/features/actions/usePodcastActions';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useActionRunner } from '@/ui/tasks/useActionRunner';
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
  const showFailure = () => alert({ title: t('common.loadError') });
  const following = useActionRunner<'follow'>(showFailure);
  const starring = useActionRunner<'star'>(showFailure);
  const notifying = useActionRunner<'notify'>(showFailure);

  const followed = isSignedIn ? followInfo : null;
  const row = { PodId: podcast.Id };

  const pressFollow = async () => {
    if (!isSignedIn) router.push('/sign-in');
    else if (!followed) await following.run('follow', () => actions.follow(row));
    else if (await actions.confirmUnfollow(followed)) await following.run('follow', () => actions.unfollow(row));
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
    isFollowBusy: following.busyKey !== null,
    pressFollow: () => void pressFollow(),
    star: followed && {
      isBusy: starring.busyKey !== null,
      isOn: followed.IsFavorite,
      toggle: () => void starring.run('star', () => actions.toggleStar({ ...row, IsFavorite: followed.IsFavorite })),
    },
    notifications: followed && {
      isBusy: notifying.busyKey !== null,
      isOn: followed.IsAutoHandle,
      toggle: () => void notifying.run('notify', () => setNotifications(!followed.IsAutoHandle)),
    },
  };
}
