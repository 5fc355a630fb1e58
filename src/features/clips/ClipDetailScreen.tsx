import { api } from '@/core/client/apiClient';
import { DetailFallbackScreen } from '@/features/cards/detail/DetailFallbackScreen';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { ClipPage } from './ClipPage';
import { ClipDetailSkeleton } from './detail/ClipDetailSkeleton';

/** One of the listener's own clips. */
export function ClipDetailScreen({ id }: { id: number }) {
  const { data: clip, isError, refetch } = api.useQuery('get', '/api/user/clips/{id}', { params: { path: { id } } });
  if (clip) return <ClipPage clip={clip} hasFailed={isError} onChange={() => void refetch()} />;
  if (clip === null) return <MissingClip />;
  return (
    <DetailFallbackScreen>
      {isError ? <QueryFeedback error onRetry={() => void refetch()} /> : <ClipDetailSkeleton />}
    </DetailFallbackScreen>
  );
}

export function MissingClip() {
  const { t } = useTranslation();
  return (
    <DetailFallbackScreen>
      <QueryFeedback message={t('clips.notFound')} />
    </DetailFallbackScreen>
  );
}
