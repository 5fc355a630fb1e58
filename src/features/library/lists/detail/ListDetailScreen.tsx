import { api } from '@/core/client/apiClient';
import { useAuth } from '@/core/session/AuthProvider';
import { DetailFallbackScreen } from '@/features/cards/detail/DetailFallbackScreen';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { SignedOutLibrary } from '../../SignedOutLibrary';
import { ClipListPage } from './ClipListPage';
import { DetailSkeleton } from './DetailSkeleton';
import { EpisodeListPage } from './EpisodeListPage';
import { PodcastListPage } from './PodcastListPage';

const pages = { Clips: ClipListPage, Episodes: EpisodeListPage, Podcasts: PodcastListPage };

/** The page of one of the listener's lists; `id` is null when the address holds none. */
export function ListDetailScreen({ id }: { id: number | null }) {
  const { user } = useAuth();
  if (!user) return <SignedOutLibrary kind="lists" showBack />;
  return id === null ? <MissingList /> : <OwnList id={id} />;
}

function OwnList({ id }: { id: number }) {
  const { data: list, isError, refetch } = api.useQuery('get', '/api/user/lists/{id}', { params: { path: { id } } });
  if (list) {
    const Page = pages[list.Type];
    return <Page list={list} />;
  }
  if (list === null) return <MissingList />;
  return (
    <DetailFallbackScreen>
      {isError ? <QueryFeedback error onRetry={() => void refetch()} /> : <DetailSkeleton variant="list" />}
    </DetailFallbackScreen>
  );
}

function MissingList() {
  const { t } = useTranslation();
  return (
    <DetailFallbackScreen>
      <QueryFeedback title={t('lists.notFound')} />
    </DetailFallbackScreen>
  );
}
