import ScissorsIcon from 'lucide-react-native/icons/scissors';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { readNumberParam } from '@/navigation/readNumberParam';
import { usePageParams } from '@/navigation/usePageParams';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import { ClipDetailScreen, MissingClip } from './ClipDetailScreen';

/** Opens the clip of an address. Another clip is another screen. */
export function ClipDetailRoute() {
  const { t } = useTranslation();
  const isSignedIn = useAuth().user !== null;
  const id = readNumberParam(usePageParams().id);
  if (!isSignedIn) {
    return (
      <SignedOutScreen
        description={t('library.signedOutDescription')}
        icon={ScissorsIcon}
        showBack
        title={t('library.clips')}
      />
    );
  }
  return id === null ? <MissingClip /> : <ClipDetailScreen id={id} key={id} />;
}
