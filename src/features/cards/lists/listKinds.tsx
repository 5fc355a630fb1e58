import type { TFunction } from 'i18next';
import Disc3Icon from 'lucide-react-native/icons/disc-3';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import type { UserList } from '@/core/client/records/lists';

type ListType = UserList['Type'];

const icons = { Clips: ScissorsIcon, Episodes: Disc3Icon, Podcasts: PodcastIcon };
const names = { Clips: 'library.clips', Episodes: 'library.episodes', Podcasts: 'library.podcasts' } as const;

/** What a list is made of, as a small icon beside its text. */
export function ListTypeIcon({ type, ...look }: { type: ListType; size: number; color: string }) {
  const Icon = icons[type];
  return <Icon {...look} />;
}

export const getListTypeName = (t: TFunction, type: ListType): string => t(names[type]);

/** "12 episodes" */
export const getListSummary = (t: TFunction, type: ListType, count: number): string =>
  t(`library.listSummary${type}`, { count });
