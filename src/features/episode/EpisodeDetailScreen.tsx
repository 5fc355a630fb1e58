import { useRouter } from 'expo-router';
import { startTransition, useDeferredValue, useEffect, useState } from 'react';
import { api } from '@/core/client/apiClient';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { prepareEpisodeContentCache } from '@/core/content/contentCache';
import { getEpisodeProcessingPollInterval } from '@/core/processing/episodeProcessingStatus';
import { useAuth } from '@/core/session/AuthProvider';
import { endsOpenPage, readDetailAccessFailure } from '@/features/cards/detail/accessFailure';
import { DetailAccessFeedback } from '@/features/cards/detail/DetailAccessFeedback';
import { DetailFallbackScreen } from '@/features/cards/detail/DetailFallbackScreen';
import { useRedirect } from '@/features/cards/detail/useRedirect';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { EpisodeDetailContent } from './EpisodeDetailContent';
import { useEarlyReads } from './reading/useEpisodeReading';
import { useEpisodeAddress } from './useEpisodeAddress';
import { EpisodeDetailSkeleton } from './view/EpisodeDetailSkeleton';

type EpisodeDetailScreenProps = {
  /** The episode's number, or with `newId` its id on the service. */
  id: string;
  newId?: boolean;
  /** Seconds of the transcript; of the player when it is to be followed. */
  initialLocate?: number | null;
  initialFollowPlayback?: boolean;
};

export function EpisodeDetailRoute() {
  const { key, ...address } = useEpisodeAddress();
  return <DeferredEpisodeDetailScreen {...address} key={key} />;
}

/** Old addresses name an episode by its id on the service. */
export function LegacyEpisodeIdRoute() {
  const { key, ...address } = useEpisodeAddress();
  return <DeferredEpisodeDetailScreen {...address} key={key} newId />;
}

/** Lets the placeholder be drawn first: the page then opens under the finger. */
function DeferredEpisodeDetailScreen(props: EpisodeDetailScreenProps) {
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => {
    prepareEpisodeContentCache();
    const frame = requestAnimationFrame(() => startTransition(() => setDrawn(true)));
    return () => cancelAnimationFrame(frame);
  }, []);
  return isDrawn ? <EpisodeDetailScreen {...props} /> : <EpisodePlaceholder />;
}

function EpisodeDetailScreen(props: EpisodeDetailScreenProps) {
  const { id, newId } = props;
  const router = useRouter();
  const signedIn = useAuth().user !== null;
  const detail = useEpisodeDetail(id, newId);
  const { data: answer = null, dataUpdatedAt, error, refetch } = detail;
  const shown = useWithoutGapAtSignIn(answer, !answer && !error, signedIn);
  const failure = readDetailAccessFailure(error, id);
  const result = endsOpenPage(failure) ? null : shown;
  useRedirect(failure, (seq) => {
    // With the moment that was to be shown.
    const locate = props.initialLocate ?? undefined;
    const follow = props.initialFollowPlayback ? '1' : undefined;
    router.replace({ pathname: '/episodes/[id]', params: { id: String(seq), locate, follow } });
  });
  useEarlyReads(result);

  // Built in slices beside the placeholder, since it is much at once.
  const detailToShow = useDeferredValue(result, null);

  // A page that is open stays. A later read that fails, as in a tunnel, must not take the text away.
  if (result) {
    if (!detailToShow) return <EpisodePlaceholder />;
    return <EpisodeDetailContent {...props} detail={detailToShow} readAt={dataUpdatedAt} />;
  }
  if (error && !failure) {
    return (
      <DetailFallbackScreen>
        <QueryFeedback error onRetry={() => void refetch()} />
      </DetailFallbackScreen>
    );
  }
  if (!failure || failure.kind === 'redirect') return <EpisodePlaceholder />;
  return (
    <DetailFallbackScreen>
      <DetailAccessFeedback
        entity="episode"
        failure={failure}
        onRetry={() => void refetch()}
        onSignIn={() => router.push('/sign-in')}
        signedIn={signedIn}
      />
    </DetailFallbackScreen>
  );
}

function EpisodePlaceholder() {
  return (
    <DetailFallbackScreen>
      <EpisodeDetailSkeleton />
    </DetailFallbackScreen>
  );
}

/**
 * A sign-in drops all replies. What the visitor was reading stays open until the account's reply is there, so that they
 * don't lose their place.
 */
function useWithoutGapAtSignIn(
  answer: EpisodeDetail | null,
  isLoading: boolean,
  signedIn: boolean,
): EpisodeDetail | null {
  const [readByVisitor, setReadByVisitor] = useState<EpisodeDetail | null>(null);
  if (answer && !signedIn && answer !== readByVisitor) setReadByVisitor(answer);
  return answer ?? (isLoading ? readByVisitor : null);
}

/** Asks again and again while the service works on the episode. */
function useEpisodeDetail(id: string, newId: boolean | undefined) {
  const query = newId === undefined ? undefined : { newId };
  return api.useQuery(
    'get',
    '/api/no-auth/episodes/{episodeId}/detail',
    { params: { path: { episodeId: id }, query } },
    {
      refetchInterval: ({ state: { data, error } }) =>
        !endsOpenPage(readDetailAccessFailure(error, id)) && getEpisodeProcessingPollInterval(data?.states),
    },
  );
}
