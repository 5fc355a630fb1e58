import RefreshIcon from 'lucide-react-native/icons/refresh-cw';
import { apiClient } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys, readAgain } from '@/core/client/queryKeys';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { useAct } from '@/ui/tasks/useAct';
import { useToast } from '@/ui/toast/ToastProvider';

type PullProps = { podId: string };

/** Asks the service to look into the podcast's feed for new episodes. */
export function PullLatestButton({ podId }: PullProps) {
  const { t } = useTranslation();
  const { isPulling, pull } = usePull(podId, 'latest');
  return (
    <AppButton
      icon={RefreshIcon}
      iconOnly
      label={t('podcast.pullLatest')}
      loading={isPulling}
      onPress={pull}
      size="small"
      variant="ghost"
    />
  );
}

/** Asks the service to look for episodes older than the last one of the list. */
export function PullEarlierButton({ podId }: PullProps) {
  const { t } = useTranslation();
  const { isPulling, pull } = usePull(podId, 'history');
  return <AppButton label={t('podcast.pullEarlier')} loading={isPulling} onPress={pull} variant="secondary" />;
}

function usePull(podId: string, kind: 'latest' | 'history') {
  const { t } = useTranslation();
  const { act, running } = useAct();
  const toast = useToast();
  const isLatest = kind === 'latest';

  const request = async () => {
    const path = isLatest ? '/api/podcasts/{podId}/episodes/sync' : '/api/podcasts/{podId}/episodes/sync-history';
    await apiClient.POST(path, { params: { path: { podId } } });
    // The service searches in the background. New episodes may only come with a later read.
    const keys = isLatest ? [queryKeys.podcastEpisodesInf, queryKeys.podcastDetail] : [queryKeys.podcastEpisodesInf];
    await readAgain(queryClient, ...keys);
    toast(t(isLatest ? 'podcast.latestSyncRequested' : 'podcast.historySyncRequested'));
  };
  return { isPulling: running.length > 0, pull: () => act(kind, request, { title: t('podcast.syncFailed') }) };
}
