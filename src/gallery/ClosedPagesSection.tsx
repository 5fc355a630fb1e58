/*
 * Requests episodes that are expected to be refused and shows the feedback derived from each
 * error. Every case goes through the same small component, which queries by id and turns the error
 * into a failure; one is repeated inside a phone frame as a whole page.
 */
import { api } from '@/core/client/apiClient';
import { readDetailAccessFailure } from '@/features/cards/detail/accessFailure';
import { DetailAccessFeedback } from '@/features/cards/detail/DetailAccessFeedback';
import { DetailFallbackScreen } from '@/features/cards/detail/DetailFallbackScreen';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useToast } from '@/ui/toast/ToastProvider';
import { PhoneFrame } from './detail/PhoneFrame';
import { Specimen } from './Specimen';

/** Pages of the sample library that the listener may not open. */
const closed = { Private: '1902', Removed: '1903', Limited: '1904', 'Withdrawn, with the reason': '1905' };

/**
 * The private episode is shown twice, signed out and signed in, because the feedback receives
 * `signedIn` as well as the failure.
 */
export function ClosedPagesSection() {
  return (
    <>
      {Object.entries(closed).map(([name, episodeId]) => (
        <Specimen column key={name} title={name}>
          <Closed episodeId={episodeId} />
          {name === 'Private' && <Closed episodeId={episodeId} signedIn />}
        </Specimen>
      ))}
      <Specimen column title="A whole page without its record">
        <PhoneFrame height={420}>
          <DetailFallbackScreen canGoBack={false}>
            <Closed episodeId="1903" />
          </DetailFallbackScreen>
        </PhoneFrame>
      </Specimen>
    </>
  );
}

function Closed({ episodeId, signedIn = false }: { episodeId: string; signedIn?: boolean }) {
  const toast = useToast();
  // Only the error matters here, so the data is not read. `refetch` repeats the request when the
  // listener retries.
  const { error, refetch } = api.useQuery('get', '/api/no-auth/episodes/{episodeId}/detail', {
    params: { path: { episodeId } },
  });
  const failure = readDetailAccessFailure(error, episodeId);
  // The loading state stands for every result from which no failure can be read, not just for a
  // request on its way.
  if (!failure) return <QueryFeedback loading />;
  return (
    <DetailAccessFeedback
      entity="episode"
      failure={failure}
      onRetry={() => void refetch()}
      onSignIn={() => toast('Sign in')}
      signedIn={signedIn}
    />
  );
}
