import { useRef, useState } from 'react';
import { getAccountScope } from '@/core/accountChanges';
import { useTranslation } from '@/locales/useTranslation';
import { useAct } from '@/ui/tasks/useAct';

/**
 * For a setting that the service stores. A choice shows at once. If it can't be saved, the stored value returns and a
 * notice says why. One request at a time, so that the service hears the last choice last.
 */
export function useSavedChoice<Value>(stored: Value, save: (value: Value) => Promise<void>) {
  const { t } = useTranslation();
  const { act } = useAct();
  const [pending, setPending] = useState<{ value: Value } | null>(null);
  const latest = useRef(pending);
  const lastRequest = useRef<Promise<unknown>>(Promise.resolve());

  const choose = (value: Value) => {
    const choice = { value };
    const account = getAccountScope();
    latest.current = choice;
    setPending(choice);
    const send = async () => {
      await lastRequest.current.catch(() => {}); // told by its own choice
      // While this choice waited, the listener may have chosen again, or another account may have signed in.
      if (latest.current === choice && !account.isOver()) await save(value);
    };
    const request = send().finally(() => {
      if (latest.current === choice) setPending(null);
    });
    lastRequest.current = request;
    act(null, () => request, { reason: t('common.serviceUnreachable') });
  };
  return { value: pending ? pending.value : stored, isSaving: pending !== null, choose };
}
