import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAttempt } from '@/ui/tasks/useAttempt';

/**
 * For a setting that the service stores. A choice shows at once. If it can't be saved, the stored value returns and a
 * notice says why.
 */
export function useSavedChoice<Value>(stored: Value, save: (value: Value) => Promise<void>) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const [pending, setPending] = useState<{ value: Value } | null>(null);

  const choose = async (value: Value) => {
    const choice = { value };
    setPending(choice);
    await attempt(() => save(value), { fallback: t('common.serviceUnreachable') });
    setPending((latest) => (latest === choice ? null : latest));
  };
  return { value: pending ? pending.value : stored, isSaving: pending !== null, choose };
}
