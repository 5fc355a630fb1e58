import { useEffect } from 'react';
import { useNavigation, useRouter } from 'expo-router';
import LibraryIcon from 'lucide-react-native/icons/library';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { usePageParams } from '@/navigation/usePageParams';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import { LIBRARY_KINDS, restartLibraryList } from './librarySession';
import { LibraryWorkspace } from './tab/LibraryWorkspace';

/** The Library tab. Links may ask for a kind, for the latest episodes or for the page of uploads. */
export function LibraryScreen() {
  const { t } = useTranslation();
  const { user } = useAuth();
  const { kind, episodeTab } = usePageParams();
  useRequests(user !== null);

  if (!user) {
    return (
      <SignedOutScreen
        description={t('library.signedOutDescription')}
        icon={LibraryIcon}
        testID="screen-library"
        title={t('tabs.library')}
        tone="violet"
      />
    );
  }
  const requestedKind = episodeTab === 'Updates' ? 'episodes' : (LIBRARY_KINDS.find((known) => known === kind) ?? null);
  return <LibraryWorkspace key={user.id} requestedKind={requestedKind} />;
}

/** Does what a link asks for, and takes the request out of the address so that the same link works again. */
function useRequests(isSignedIn: boolean) {
  const router = useRouter();
  const { setParams } = useNavigation<{ setParams: (params: object) => void }>();
  const { kind, episodeTab } = usePageParams();

  useEffect(() => {
    if (episodeTab === 'Updates') restartLibraryList('episodes', { episodeTab });
    if (episodeTab === 'Uploaded' && isSignedIn) router.push('/upload');
  }, [episodeTab, isSignedIn, router]);

  // After each render: the router drops what it is told while it still starts.
  useEffect(() => {
    const isWaiting = episodeTab === 'Uploaded' && !isSignedIn;
    if (isSignedIn && kind !== undefined) setParams({ kind: undefined });
    if (episodeTab !== undefined && !isWaiting) setParams({ episodeTab: undefined });
  });
}
