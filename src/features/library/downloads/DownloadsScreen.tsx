import { useCallback, useState } from 'react';
import CloudDownloadIcon from 'lucide-react-native/icons/cloud-download';
import TrashIcon from 'lucide-react-native/icons/trash-2';
import { GlassPage } from '@/features/cards/glass/GlassPage';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { useTranslation } from '@/locales/useTranslation';
import { formatStorageSize } from '@/media-services/offline/formatStorageSize';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import type { OfflineEpisode } from '@/media-services/offline/offlineRecords';
import { useOfflinePlaybackProgress } from '@/media-services/offline/useOfflinePlaybackProgress';
import { useStorageTotal } from '@/media-services/offline/useStorageTotal';
import { ActionSheet } from '@/ui/controls/ActionSheet';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { PagedList } from '@/ui/lists/PagedList';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useAct } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { DownloadedEpisodeRow } from './DownloadedEpisodeRow';
import { useOfflineEpisodeActions } from './useOfflineEpisodeActions';

/** All downloaded episodes. Needs no network. */
export function DownloadsScreen() {
  const { t } = useTranslation();
  const episodes = useOfflineSelector((offline) => offline.episodes);
  const ready = useOfflineSelector((offline) => offline.ready);
  const loadFailed = useOfflineSelector((offline) => offline.loadFailed);
  const refresh = useOfflineSelector((offline) => (offline.loadFailed ? offline.retryLoad : offline.refresh));
  const size = useStorageTotal(episodes);
  const { menu, open } = useDownloadMenu();
  const renderRow = useCallback(
    ({ item }: { item: OfflineEpisode }) => <DownloadedEpisodeRow entry={item} onMore={open} />,
    [open],
  );
  const isAnyStored = episodes.length > 0;
  const retry = () => void refresh().catch(() => {}); // the card stays

  return (
    <>
      <GlassPage
        actions={isAnyStored && <DeleteAllButton />}
        description={
          isAnyStored && size !== null
            ? t('downloads.storage', { size: formatStorageSize(size) })
            : t('downloads.manageDescription')
        }
        maxWidth={READABLE_CONTENT_MAX_WIDTH}
        title={t('you.downloads')}
      >
        {({ header, ...frame }) => (
          <PagedList
            {...frame}
            empty={
              !loadFailed && (
                <QueryFeedback
                  icon={CloudDownloadIcon}
                  message={t('downloads.empty')}
                  title={t('downloads.emptyTitle')}
                />
              )
            }
            gap={spacing.xs}
            getKey={({ episode }) => episode.Id}
            header={
              <>
                {header}
                {loadFailed && <QueryFeedback error message={t('downloads.localLoadFailed')} onRetry={retry} />}
              </>
            }
            pages={{ isPending: !ready, isError: false, refetch: refresh }}
            placeholder={<LibraryListSkeleton />}
            renderItem={renderRow}
            rows={episodes}
            testID="downloads"
          />
        )}
      </GlassPage>
      {menu}
    </>
  );
}

function DeleteAllButton() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { act } = useAct();
  const confirm = useConfirmDialog();
  const deleteAll = useOfflineSelector((offline) => offline.deleteAll);
  const start = async () => {
    const isSure = await confirm({
      title: t('downloads.deleteAllTitle'),
      description: t('downloads.deleteAllDescription'),
      confirmLabel: t('common.confirm'),
      destructive: true,
    });
    if (isSure) await deleteAll();
  };
  return (
    <HeaderCircleButton
      accessibilityLabel={t('downloads.deleteAll')}
      icon={TrashIcon}
      iconColor={colors.danger}
      onPress={() => act('start', start)}
    />
  );
}

function useDownloadMenu() {
  const [chosenId, setChosenId] = useState<string | null>(null);
  const [isOpen, setOpen] = useState(false);
  const entry = useOfflineSelector(({ getEpisode }) => (chosenId === null ? null : getEpisode(chosenId)));
  const completed = useOfflinePlaybackProgress(chosenId ?? '')?.completed ?? false;
  const { groups, sheet } = useOfflineEpisodeActions({ entry, completed });
  const open = useCallback((episodeId: string) => {
    setChosenId(episodeId);
    setOpen(true);
  }, []);
  const menu = (
    <>
      <ActionSheet groups={groups} onClose={() => setOpen(false)} visible={isOpen && entry !== null} />
      {sheet}
    </>
  );
  return { menu, open };
}
