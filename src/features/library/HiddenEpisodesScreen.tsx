import EyeOffIcon from 'lucide-react-native/icons/eye-off';
import { useAuth } from '@/core/session/AuthProvider';
import { GlassPage } from '@/features/cards/glass/GlassPage';
import { useTranslation } from '@/locales/useTranslation';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import { EpisodeLibrary } from './episodes/EpisodeLibrary';
import { EpisodeToolbar } from './episodes/EpisodeToolbar';

/** Episodes that the listener removed from the library, and can restore. */
export function HiddenEpisodesScreen() {
  const { t } = useTranslation();
  const { user } = useAuth();
  if (!user) {
    return (
      <SignedOutScreen
        description={t('library.signedOutDescription')}
        icon={EyeOffIcon}
        showBack
        title={t('you.hiddenEpisodes')}
        tone="violet"
      />
    );
  }
  return (
    <GlassPage
      description={t('library.hiddenEpisodesDescription')}
      dock={<EpisodeToolbar view="hidden" />}
      title={t('library.hiddenEpisodes')}
    >
      {(frame) => <EpisodeLibrary frame={frame} view="hidden" />}
    </GlassPage>
  );
}
