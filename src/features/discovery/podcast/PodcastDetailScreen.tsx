import { useEffect } from 'react';
import { useRouter } from 'expo-router';
import { api } from '@/core/client/apiClient';
import { useAuth } from '@/core/session/AuthProvider';
import { readDetailAccessFailure } from '@/features/cards/detail/accessFailure';
import { DetailAccessFeedback } from '@/features/cards/detail/DetailAccessFeedback';
import { DetailFallbackScreen } from '@/features/cards/detail/DetailFallbackScreen';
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
  // An open page stays: a later read that fails must not take away its filter and its place.
  const failure = detail ? null : readDetailAccessFailure(error, id);
  useRedirect(failure?.kind === 'redirect' ? failure.redirectSeq : null);

  if (detail) return <PodcastPage detail={detail} />;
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

/** Opens the podcast that replaces this one. */
function useRedirect(seq: number | null) {
  const router = useRouter();
  useEffect(() => {
    if (seq !== null) router.replace(`/podcasts/${seq}`);
  }, [router, seq]);
}
