import { useCallback, type ReactNode } from 'react';
import { View } from 'react-native';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { ListIconGrid } from '@/features/lists/ListIconGrid';
import { useTranslation } from '@/locales/useTranslation';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { closeOpenSwipeableRow } from '@/ui/rows/openSwipeableRow';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { AnimatedContentStack } from '@/ui/stack/AnimatedContentStack';
import { spacing } from '@/ui/theme';
import { QueueActions } from './QueueActions';
import { QueueInnerPage } from './QueueInnerPage';
import { getQueuePath, popQueueNavigation, type QueueNavigation, type QueuePageName as Page } from './queueNavigation';
import { QueueOptions } from './QueueOptions';
import { QueuePage } from './QueuePage';
import { SaveQueueForm } from './save/SaveQueueForm';
import { useSaveQueue } from './save/useSaveQueue';
import { useEpisodeQueue } from './useEpisodeQueue';

type EpisodeQueueScreenProps = {
  navigation: QueueNavigation;
  onNavigationChange: (navigation: QueueNavigation) => void;
  onClose: () => void;
  onOpenEpisode: (seq: number) => void;
  contentHeight: number;
  /** Inside a sheet that leaves the window's bottom inset to its content. */
  embedded?: boolean;
  listReady?: boolean;
};

/** The content of the up-next queue's sheet: the queue, and the pages that lie over it. */
export function EpisodeQueueScreen({
  navigation,
  onNavigationChange,
  onClose,
  onOpenEpisode,
  contentHeight,
  embedded = false,
  listReady = true,
}: EpisodeQueueScreenProps) {
  const { t } = useTranslation();
  const { bottom } = useInsetsOrNone();
  const bottomSpace = spacing.md + (embedded ? bottom : 0);
  const { item, page } = navigation;
  const show = (next: Page) => onNavigationChange({ item, page: next });
  const showQueue = () => show('queue');
  // The service may answer when the listener has already gone on to another page.
  const endOf = useSameFunctions({
    change: (from: QueueNavigation) => from === navigation && showQueue(),
    saving: () => getQueuePath(page).includes('save') && showQueue(),
  });
  const model = useEpisodeQueue(onClose);
  const saving = useSaveQueue({
    active: page === 'save',
    onFailure: model.reportFailure,
    onSaved: endOf.saving,
    queue: model.queue,
  });

  const openActions = useCallback(
    (entry: EpisodeQueueItem) => {
      closeOpenSwipeableRow();
      onNavigationChange({ item: entry, page: 'actions' });
    },
    [onNavigationChange],
  );
  const onBack = () => onNavigationChange(popQueueNavigation(navigation));
  const onDone = () => endOf.change(navigation);
  const innerPage = (title: string, content: ReactNode) => ({
    title,
    content: (
      <QueueInnerPage bottomSpace={bottomSpace} onBack={onBack} onClose={onClose} title={title}>
        {content}
      </QueueInnerPage>
    ),
  });
  const pages: Record<Page, () => { title: string; content: ReactNode }> = {
    queue: () => ({
      title: t('queue.title'),
      content: (
        <QueuePage
          bottomSpace={bottomSpace}
          listReady={listReady}
          model={model}
          onClose={onClose}
          onOpenActions={openActions}
          onOpenOptions={() => show('options')}
        />
      ),
    }),
    actions: () =>
      innerPage(
        t('common.moreActions'),
        item && <QueueActions item={item} model={model} onDone={onDone} onOpenEpisode={onOpenEpisode} />,
      ),
    options: () =>
      innerPage(
        t('queue.options'),
        <QueueOptions
          model={model}
          onDone={onDone}
          onSave={() => {
            saving.suggestName();
            show('save');
          }}
        />,
      ),
    save: () =>
      innerPage(t('queue.saveAsList'), <SaveQueueForm model={saving} onChooseIcon={() => show('saveIcons')} />),
    saveIcons: () =>
      innerPage(
        t('lists.chooseIcon'),
        <ListIconGrid
          onChange={(icon) => {
            saving.change({ icon });
            show('save');
          }}
          surface="cardSecondary"
          testIDPrefix="queue-list-icon"
          value={saving.form.icon}
        />,
      ),
  };

  return (
    <AnimatedContentStack
      contentLimit={contentHeight}
      path={getQueuePath(page)}
      renderPage={(key) => {
        const { content, title } = pages[key as Page]();
        return { content: <View style={{ height: contentHeight }}>{content}</View>, title };
      }}
      testID="queue-stack"
    />
  );
}
