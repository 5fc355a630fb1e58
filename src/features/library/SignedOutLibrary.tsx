import HeadphonesIcon from 'lucide-react-native/icons/headphones';
import ListMusicIcon from 'lucide-react-native/icons/list-music';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import { useTranslation } from '@/locales/useTranslation';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import type { LibraryKind } from './librarySession';

const icons = { clips: ScissorsIcon, episodes: HeadphonesIcon, lists: ListMusicIcon, podcasts: PodcastIcon };

/** Stands in for a page of the library while nobody is signed in. */
export function SignedOutLibrary({ kind, showBack }: { kind: LibraryKind; showBack?: boolean }) {
  const { t } = useTranslation();
  return (
    <SignedOutScreen
      description={t('library.signedOutDescription')}
      icon={icons[kind]}
      showBack={showBack}
      title={t(`library.${kind}`)}
      tone="violet"
    />
  );
}
