import LockIcon from 'lucide-react-native/icons/lock-keyhole';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import type { DetailAccessFailure } from './accessFailure';

type DetailAccessFeedbackProps = {
  entity: 'episode' | 'podcast';
  failure: DetailAccessFailure;
  onRetry?: () => void;
  onSignIn: () => void;
  signedIn: boolean;
};

/** Says why the listener cannot see a detail page, and what to do about it. */
export function DetailAccessFeedback({ entity, failure, onRetry, onSignIn, signedIn }: DetailAccessFeedbackProps) {
  const { t } = useTranslation();
  const isEpisode = entity === 'episode';
  switch (failure.kind) {
    case 'private-denied':
      return signedIn ? (
        <QueryFeedback
          error
          icon={LockIcon}
          message={t(isEpisode ? 'detailAccess.privateEpisode' : 'detailAccess.privatePodcast')}
          title={t('detailAccess.privateTitle')}
        />
      ) : (
        <QueryFeedback
          action={{
            label: t('common.signIn'),
            onPress: onSignIn,
            testID: 'detail-access-sign-in',
            variant: 'primary',
          }}
          error
          icon={LockIcon}
          message={t(isEpisode ? 'detailAccess.privateEpisodeSignedOut' : 'detailAccess.privatePodcastSignedOut')}
          title={t('detailAccess.privateTitle')}
        />
      );
    case 'copyright-denied':
      return (
        <QueryFeedback
          error
          message={t(isEpisode ? 'detailAccess.copyrightEpisode' : 'detailAccess.copyrightPodcast')}
          title={t('detailAccess.copyrightTitle')}
        />
      );
    case 'out-of-limitation':
      return (
        <QueryFeedback
          error
          message={t('detailAccess.rateLimitDescription')}
          onRetry={onRetry}
          title={t('detailAccess.rateLimitTitle')}
        />
      );
    default: {
      const message = failure.kind === 'not-found' ? failure.message : null;
      return <QueryFeedback error message={message || t(isEpisode ? 'episode.notFound' : 'podcast.notFound')} />;
    }
  }
}
