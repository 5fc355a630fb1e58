import { useState, type ReactNode } from 'react';
import BookOpenIcon from 'lucide-react-native/icons/book-open';
import CircleCheckIcon from 'lucide-react-native/icons/circle-check';
import PlusIcon from 'lucide-react-native/icons/plus';
import ShareIcon from 'lucide-react-native/icons/share';
import StarIcon from 'lucide-react-native/icons/star';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { isPrivateEpisode, type LibraryEpisode } from '@/core/content/libraryEpisode';
import { useAuth } from '@/core/session/AuthProvider';
import { buildEpisodePlaybackActions, buildEpisodeProcessingActions } from '@/features/cards/episodes/episodeActions';
import { EpisodeExportModal } from '@/features/export/EpisodeExportModal';
import {
  createProcessExportRequest,
  getProcessExportMode,
  type ProcessExportRequest,
} from '@/features/export/process/processExportRequest';
import { ProcessExportSheet } from '@/features/export/ProcessExportSheet';
import { AddToListModal } from '@/features/lists/AddToListModal';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useItemMenu } from '@/ui/controls/useItemMenu';
import { useAct } from '@/ui/tasks/useAct';
import { useToast } from '@/ui/toast/ToastProvider';
import { useEpisodeActions } from './useEpisodeActions';

export type EpisodeMenuOptions = {
  /** What the listener may change here. "read" shows only while it can be taken away. */
  marks: readonly ('star' | 'complete' | 'read')[];
  canAddToList: boolean;
  /** The last group: what this list alone offers. */
  getLastActions?: (item: LibraryEpisode) => ActionSheetAction[];
};

/** The sheet of further actions on an episode of a list, and what it leads to. Signed out, it plays and shares. */
export function useEpisodeMenu({ marks, canAddToList, getLastActions }: EpisodeMenuOptions): {
  open: (item: LibraryEpisode) => void;
  menu: ReactNode;
} {
  const { t } = useTranslation();
  const { act } = useAct();
  const toast = useToast();
  const isSignedIn = useAuth().user !== null;
  const { change, enqueue, isProcessingBusy, play, process, share } = useEpisodeActions();
  const [listedId, setListedId] = useState<string | null>(null);
  const [exported, setExported] = useState<EpisodeRecord | null>(null);
  const [processExport, setProcessExport] = useState<ProcessExportRequest | null>(null);

  const getPlaybackActions = (item: LibraryEpisode) =>
    buildEpisodePlaybackActions({
      canEnqueue: isSignedIn,
      hasAudio: Boolean(item.episode.Link),
      onAddToEnd: () => act(`queue ${item.episode.Id}`, () => enqueue(item, 'addToEnd')),
      onPlay: () => act(`play ${item.episode.Id}`, () => play(item)),
      onPlayNext: () => act(`queue ${item.episode.Id}`, () => enqueue(item, 'playNext')),
      t,
    });

  // Not every list shows the state of its episodes.
  const tellWaiting = () => toast(t('episode.processingWaitingTitle'));
  const getProcessingActions = ({ episode, processingStatus }: LibraryEpisode) =>
    buildEpisodeProcessingActions({
      busy: isProcessingBusy,
      onExport: () => setExported(episode),
      onProcessExport: () =>
        setProcessExport(createProcessExportRequest(episode, getProcessExportMode(processingStatus))),
      onProcess: () =>
        act(`process ${episode.Id}`, () => process(episode, processingStatus === 'failed', tellWaiting), {
          title: t('episode.processingRequestFailedTitle'),
        }),
      processingStatus,
      transcribed: episode.Transcribed === true,
      t,
    });

  const getMarkActions = (item: LibraryEpisode): ActionSheetAction[] => {
    const { completed, episode, read, starred } = item;
    const actions: ActionSheetAction[] = [];
    if (marks.includes('star')) {
      const label = t(starred ? 'library.actions.unstar' : 'library.actions.star');
      actions.push({ icon: StarIcon, label, onPress: () => act(`star ${episode.Id}`, () => change(item, 'star')) });
    }
    if (marks.includes('complete')) {
      const label = t(completed ? 'episode.markIncomplete' : 'episode.markCompleted');
      actions.push({
        icon: CircleCheckIcon,
        label,
        onPress: () => act(`complete ${episode.Id}`, () => change(item, 'complete')),
      });
    }
    if (marks.includes('read') && read) {
      const label = t('library.actions.markUnread');
      actions.push({ icon: BookOpenIcon, label, onPress: () => act(`read ${episode.Id}`, () => change(item, 'read')) });
    }
    if (canAddToList) {
      actions.push({ icon: PlusIcon, label: t('lists.addEpisode'), onPress: () => setListedId(episode.Id) });
    }
    return actions;
  };

  const { menu: actionSheet, open } = useItemMenu((item: LibraryEpisode): ActionSheetAction[][] => [
    getPlaybackActions(item),
    ...(isSignedIn ? [getProcessingActions(item), getMarkActions(item)] : []),
    isPrivateEpisode(item.episode) || !item.episode.Seq
      ? []
      : [
          {
            icon: ShareIcon,
            label: t('common.share'),
            onPress: () => act('share', (page) => share(item.episode, page)),
          },
        ],
    getLastActions?.(item) ?? [],
  ]);

  const menu = (
    <>
      {actionSheet}
      {listedId !== null && <AddToListModal itemId={listedId} onClose={() => setListedId(null)} type="Episodes" />}
      {exported && (
        <EpisodeExportModal episode={exported} initialTranslation={null} onClose={() => setExported(null)} />
      )}
      {processExport && <ProcessExportSheet onClose={() => setProcessExport(null)} request={processExport} />}
    </>
  );
  return { open, menu };
}
