import { setStringAsync } from 'expo-clipboard';
import BellIcon from 'lucide-react-native/icons/bell';
import BellOffIcon from 'lucide-react-native/icons/bell-off';
import ExternalLinkIcon from 'lucide-react-native/icons/external-link';
import PlusIcon from 'lucide-react-native/icons/plus';
import RssIcon from 'lucide-react-native/icons/rss';
import ShareIcon from 'lucide-react-native/icons/share';
import StarIcon from 'lucide-react-native/icons/star';
import type { PodcastDetail } from '@/core/client/records/podcasts';
import { openNativeAppUrl } from '@/core/links/openNativeAppUrl';
import { buildPodcastShareUrl, useShareText } from '@/core/links/shareLinks';
import { readWebAddress } from '@/core/links/webAddress';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useAct } from '@/ui/tasks/useAct';
import { useCopiedToast } from '@/ui/toast/ToastProvider';
import type { PodcastRelation } from './usePodcastRelation';

/** The menu of a podcast. `share` is null if the podcast is private, because nobody else could open the link. */
export function usePodcastMenu({ podcast, seq }: PodcastDetail, relation: PodcastRelation, onAddToList: () => void) {
  const { t } = useTranslation();
  const { act } = useAct();
  const shareText = useShareText();
  const showCopied = useCopiedToast();
  const isSignedIn = useAuth().user !== null;
  const { isPrivate, notifications, star } = relation;
  const { apiUrl } = runtimeConfig;

  const share = () =>
    act('share', (page) => shareText({ message: buildPodcastShareUrl(apiUrl, seq), title: podcast.Name }, page));
  const copyFeed = async () => {
    await setStringAsync(`${apiUrl}/feed/podcasts/${seq}/rss.xml`);
    showCopied(t('podcast.rssCopied'));
  };

  const mine: ActionSheetAction[] = [];
  if (star) {
    const label = t(star.isOn ? 'podcast.removeStar' : 'podcast.star');
    mine.push({ disabled: star.isBusy, icon: StarIcon, label, onPress: star.toggle });
  }
  if (notifications) {
    const { isBusy, isOn, toggle } = notifications;
    const label = t(isOn ? 'podcast.notificationTurnOff' : 'podcast.notificationTurnOn');
    mine.push({ disabled: isBusy, icon: isOn ? BellOffIcon : BellIcon, label, onPress: toggle });
  }
  if (isSignedIn) mine.push({ icon: PlusIcon, label: t('lists.addItem'), onPress: onAddToList });

  const links: ActionSheetAction[] = isPrivate
    ? []
    : [
        { icon: ShareIcon, label: t('common.share'), onPress: share },
        { icon: RssIcon, label: t('podcast.copyRss'), onPress: () => act('copy', copyFeed) },
      ];

  const page = readWebAddress(podcast.Url);
  const origin: ActionSheetAction[] = page
    ? [{ icon: ExternalLinkIcon, label: t('podcast.originalLink'), onPress: () => void openNativeAppUrl(page) }]
    : [];
  return { groups: [mine, links, origin], share: isPrivate ? null : share };
}
