import { useRef, useState } from 'react';
import { getAccountScope } from '@/core/accountChanges';
import { useTranslation } from '@/locales/useTranslation';
import { useAttempt } from '@/ui/tasks/useAttempt';

/**
 * For a setting that the service stores. A choice shows at once. If it can't be saved, the stored value returns and a
 * notice says why. One request at a time, so that the service hears the last choice last.
 */
export function useSavedChoice<Value>(stored: Value, save: (value: Value) => Promise<void>) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const [pending, setPending] = useState<{ value: Value } | null>(null);
  const latest = useRef(pending);
  const lastRequest = useRef(Promise.resolve());

  const choose = async (value: Value) => {
    const choice = { value };
    const account = getAccountScope();
    latest.current = choice;
    setPending(choice);
    const request = lastRequest.current.then(async () => {
      // While this choice waited, the listener may have chosen again, or another account may have signed in.
      if (latest.current !== choice || account.isOver()) return;
      await attempt(() => save(value), { fallback: t('common.serviceUnreachable') });
    });
    lastRequest.current = request;
    await request;
    if (latest.current === choice) setPending(null);
  };
  return { value: pending ? pending.value : stored, isSaving: pending !== null, choose };
}
