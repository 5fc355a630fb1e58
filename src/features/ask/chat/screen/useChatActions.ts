import { noteFailure } from '@/core/noteFailure';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import type { RoutedBottomSheet } from '@/navigation/useRoutedBottomSheet';
import type { Conversation } from '../conversation/createConversation';
import type { EndFollower } from './createEndFollower';
import { useShowMoment } from './useShowMoment';

type ChatActionsOptions = {
  conversation: Conversation;
  episode: EpisodeRecord | null;
  episodeId: string;
  follower: EndFollower;
  sheet: RoutedBottomSheet;
};

/** What a listener can do with the messages. The functions stay the same, so that messages don't render again. */
export function useChatActions({ conversation, episode, episodeId, follower, sheet }: ChatActionsOptions) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const report = (answer: Promise<void>) =>
    answer.catch((error) => {
      noteFailure('chat: answer', error);
      alert({ title: t('chat.failedTitle'), description: t('chat.failedMessage') });
    });

  return useSameFunctions({
    ask: (question: string) => {
      follower.follow();
      void report(conversation.send(question));
    },
    retry: (failedId: string) => {
      const isLast = conversation.getState().asked.at(-1)?.id === failedId;
      if (isLast) follower.follow();
      else follower.release();
      void report(conversation.retry(failedId));
    },
    showMoment: useShowMoment(episodeId, episode, sheet.dismiss),
  });
}
