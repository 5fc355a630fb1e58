import { useRouter } from 'expo-router';
import { api } from '@/core/client/apiClient';
import { useAuth } from '@/core/session/AuthProvider';
import { endsOpenPage, readDetailAccessFailure } from '@/features/cards/detail/accessFailure';
import { DetailAccessFeedback } from '@/features/cards/detail/DetailAccessFeedback';
import { DetailFallbackScreen } from '@/features/cards/detail/DetailFallbackScreen';
import { useRedirect } from '@/features/cards/detail/useRedirect';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { PodcastDetailSkeleton } from './PodcastDetailSkeleton';
import { PodcastPage } from './PodcastPage';

/** `id` is the podcast's number, as the address has it. */
export function PodcastDetailScreen({ id }: { id: string }) {
  const router = useRouter();
  const isSignedIn = useAuth().user !== null;
  const {
    data: detail,
    error,
    refetch,
  } = api.useQuery('get', '/api/no-auth/podcasts/{podId}/detail', {
    params: { path: { podId: id } },
  });
  const failure = readDetailAccessFailure(error, id);
  useRedirect(failure, (seq) => router.replace(`/podcasts/${seq}`));

  // An open page stays. A later read that fails, as in a tunnel, must not take away its filter and its place.
  if (detail && !endsOpenPage(failure)) return <PodcastPage detail={detail} />;
  if (error && !failure) {
    return (
      <DetailFallbackScreen>
        <QueryFeedback error onRetry={() => void refetch()} />
      </DetailFallbackScreen>
    );
  }
  if (failure && failure.kind !== 'redirect') {
    return (
      <DetailFallbackScreen>
        <DetailAccessFeedback
          entity="podcast"
          failure={failure}
          onRetry={() => void refetch()}
          onSignIn={() => router.push('/sign-in')}
          signedIn={isSignedIn}
        />
      </DetailFallbackScreen>
    );
  }
  return (
    <DetailFallbackScreen>
      <PodcastDetailSkeleton />
    </DetailFallbackScreen>
  );
}
