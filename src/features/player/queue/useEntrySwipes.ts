import ListStartIcon from 'lucide-react-native/icons/list-start';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import { useTranslation } from '@/locales/useTranslation';
import type { SwipeRowAction } from '@/ui/rows/SwipeableRow';
import type { QueueEntryActions } from './useEpisodeQueue';

/** What a swipe of an entry does; nothing while another change runs. */
export function useEntrySwipes({ playNext, remove }: QueueEntryActions, busy: boolean) {
  const { t } = useTranslation();
  const errorMessage = t('queue.swipeFailed');
  const unlessBusy = (action: SwipeRowAction) => (busy ? null : action);
  return {
    playNext: (seq: number) =>
      unlessBusy({
        errorMessage,
        icon: ListStartIcon,
        label: t('queue.playNext'),
        onPress: () => playNext(seq),
        tone: 'neutral',
      }),
    remove: (seq: number) =>
      unlessBusy({
        errorMessage,
        icon: Trash2Icon,
        label: t('queue.remove'),
        onPress: () => remove(seq),
        removesRow: true,
        tone: 'danger',
      }),
  };
}
