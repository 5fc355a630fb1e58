import { useEffect, useLayoutEffect, useState } from 'react';
import { i18n } from '@/locales/i18n';
import { useStore } from 'zustand';
import { api, apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey } from '@/core/client/queryKeys';
import type { ChatHistoryMessage } from '@/core/client/records/ask';
import { streamEpisodeChat } from '../stream/streamEpisodeChat';
import { createConversation, type Conversation } from './createConversation';

const HISTORY_PAGE_SIZE = 100;
const HISTORY_KEY = getQueryKey('/api/ai/chat/messages');

const getHistoryRequest = (episodeId: string) => ({
  params: { query: { episodeId, page: 0, pageSize: HISTORY_PAGE_SIZE } },
});

const getCachedHistoryKey = (episodeId: string) =>
  api.queryOptions('get', '/api/ai/chat/messages', getHistoryRequest(episodeId)).queryKey;

const openConversation = (episodeId: string, getFailureText: () => string) =>
  createConversation({
    episodeId,
    stream: streamEpisodeChat,
    getFailureText,
    onAnswered: ({ question, answer }) => addToCachedHistory(episodeId, question, answer),
    // The next opening reads again what the service has saved.
    onSettled: () => void queryClient.invalidateQueries({ queryKey: HISTORY_KEY, refetchType: 'none' }),
  });

/** The chat of an account with an episode. Leaving the screen ends a running request. */
export function useConversation(episodeId: string, userId: string | undefined) {
  const open = () => ({ userId, conversation: openConversation(episodeId, () => i18n.t('chat.failedMessage')) });
  const [opened, setOpened] = useState(open);
  // Another account begins with its own messages.
  if (opened.userId !== userId) setOpened(open());
  const { conversation } = opened;
  useEffect(() => conversation.stop, [conversation]);

  const hasAsked = useStore(conversation, ({ asked }) => asked.length > 0);
  const isKnown = useStore(conversation, ({ saved }) => saved !== null);
  const { data, isError } = api.useQuery('get', '/api/ai/chat/messages', getHistoryRequest(episodeId), {
    enabled: userId !== undefined && !hasAsked,
  });
  // Before the first drawing, so that a known conversation never shows a placeholder.
  useLayoutEffect(() => {
    if (data !== undefined) conversation.showSaved(data);
  }, [conversation, data]);

  return { conversation, isLoading: !isKnown && !isError && !hasAsked };
}

/** Deletes the conversation, and makes sure that the next opening shows none, even if it cannot read. */
export async function clearConversation(conversation: Conversation, episodeId: string): Promise<void> {
  const queryKey = getCachedHistoryKey(episodeId);
  await conversation.clear(async () => {
    await sendChange(
      () => apiClient.DELETE('/api/ai/chat/messages', { params: { query: { episodeId } } }),
      async () => (await apiClient.GET('/api/ai/chat/messages', getHistoryRequest(episodeId))).data.length === 0,
    );
    await queryClient.cancelQueries({ queryKey });
    queryClient.setQueryData<ChatHistoryMessage[]>(queryKey, []);
  });
  void queryClient.invalidateQueries({ queryKey });
}

/** Opened again, the chat shows the exchange at once, and not only when the service has answered. */
function addToCachedHistory(episodeId: string, question: string, answer: string): void {
  queryClient.setQueryData<ChatHistoryMessage[]>(
    getCachedHistoryKey(episodeId),
    (history) =>
      history && [
        { id: `answer-${Date.now()}`, role: 'assistant', content: answer },
        { id: `question-${Date.now()}`, role: 'user', content: question },
        ...history,
      ],
  );
}
