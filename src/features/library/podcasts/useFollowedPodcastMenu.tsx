import { useState } from 'react';
import PlusIcon from 'lucide-react-native/icons/plus';
import ShareIcon from 'lucide-react-native/icons/share';
import StarIcon from 'lucide-react-native/icons/star';
import UserMinusIcon from 'lucide-react-native/icons/user-minus';
import type { FollowedPodcast } from '@/core/client/records/podcasts';
import { buildPodcastShareUrl, useShareText } from '@/core/links/shareLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import type { PodcastActions } from '@/features/actions/usePodcastActions';
import { AddToListModal } from '@/features/lists/AddToListModal';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useItemMenu } from '@/ui/controls/useItemMenu';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';

/** The sheet of further actions on a followed podcast, and what it leads to. */
export function useFollowedPodcastMenu({ toggleStar, confirmUnfollow, unfollow }: PodcastActions) {
  const { t } = useTranslation();
  const { act } = useAct();
  const share = useShareText();
  const [listed, setListed] = useState<FollowedPodcast | null>(null);

  const sharePodcast = ({ Podcast }: FollowedPodcast, page: PressedPage) =>
    share({ message: buildPodcastShareUrl(runtimeConfig.apiUrl, Podcast.Seq), title: Podcast.Name }, page);
  const { menu: actionSheet, open } = useItemMenu((row: FollowedPodcast): ActionSheetAction[][] => [
    [
      {
        icon: StarIcon,
        label: t(row.IsFavorite ? 'library.actions.unstar' : 'library.actions.star'),
        onPress: () => act(`star ${row.PodId}`, () => toggleStar(row)),
      },
      { icon: PlusIcon, label: t('lists.addItem'), onPress: () => setListed(row) },
    ],
    [
      ...(row.IsPrivate
        ? []
        : [
            {
              icon: ShareIcon,
              label: t('common.share'),
              onPress: () => act('share', (page) => sharePodcast(row, page)),
            },
          ]),
      {
        icon: UserMinusIcon,
        label: t('library.actions.unfollow'),
        onPress: () => act(`unfollow ${row.PodId}`, () => unfollow(row), { ask: () => confirmUnfollow(row) }),
      },
    ],
  ]);

  const menu = (
    <>
      {actionSheet}
      {listed && <AddToListModal itemId={listed.PodId} onClose={() => setListed(null)} type="Podcasts" />}
    </>
  );
  return { open, menu };
}
