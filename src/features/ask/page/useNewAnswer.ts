import { useEffect, useRef, useState } from 'react';
import { api } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey } from '@/core/client/queryKeys';
import type { AskAnswerResult } from '@/core/client/records/ask';
import { useTranslation } from '@/locales/useTranslation';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';

const LONG_WAIT_MS = 5000;

type NewAnswer =
  | { state: 'waiting'; isLong: boolean }
  | { state: 'failed'; message: string; retry: () => void }
  | { state: 'answered'; result: AskAnswerResult };

/** Sends the question once, when the page opens. The service stores the answer, also if the listener leaves before. */
export function useNewAnswer(question: string, related: boolean): NewAnswer {
  const { t } = useTranslation();
  const { data, error, isIdle, isPending, mutate } = api.useMutation('post', '/api/ai/answer', {
    onSuccess: () => void queryClient.invalidateQueries({ queryKey: getQueryKey('/api/user/ask-history/inf') }),
  });
  const send = () => mutate({ body: { question, related } });

  // Effects may run twice. Without the timer, the first of two mounts would send a request, too.
  const wasSent = useRef(false);
  useEffect(() => {
    const timer = setTimeout(() => {
      if (wasSent.current) return;
      wasSent.current = true;
      send();
    }, 0);
    return () => clearTimeout(timer);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- one question, one request
  }, []);

  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (!isPending) return;
    const timer = setTimeout(() => setLong(true), LONG_WAIT_MS);
    return () => clearTimeout(timer);
  }, [isPending]);

  if (isIdle || isPending) return { state: 'waiting', isLong };
  if (data) return { state: 'answered', result: data };
  return {
    state: 'failed',
    message: getUserFacingMessage(error, t('ask.failed')),
    retry: () => {
      setLong(false);
      send();
    },
  };
}
