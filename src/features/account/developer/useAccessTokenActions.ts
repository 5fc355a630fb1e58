import { useState } from 'react';
import { apiClient } from '@/core/client/apiClient';
import type { AccessToken } from '@/core/client/records/account';
import type { RecordId } from '@/core/client/records/common';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAttempt } from '@/ui/tasks/useAttempt';

type PendingAction = { action: 'toggle' | 'delete'; id: RecordId };
export type AccessTokenActions = ReturnType<typeof useAccessTokenActions>;

/** Asks, then changes one token at a time. A row changes only when the service has answered. */
export function useAccessTokenActions(refetch: () => Promise<unknown>) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const confirm = useConfirmDialog();
  const [pending, setPending] = useState<PendingAction | null>(null);

  const send = async (action: PendingAction, request: () => Promise<{ data?: unknown }>, title: string) => {
    setPending(action);
    await attempt(request, { title });
    setPending(null);
    await refetch();
  };

  const toggle = async ({ Id: id, Active: isActive }: AccessToken) => {
    const isSure = await confirm(
      isActive
        ? {
            title: t('developer.tokens.disableTitle'),
            description: t('developer.tokens.disableDescription'),
            confirmLabel: t('developer.tokens.disable'),
            destructive: true,
          }
        : {
            title: t('developer.tokens.enableTitle'),
            description: t('developer.tokens.enableDescription'),
            confirmLabel: t('developer.tokens.enable'),
          },
    );
    if (!isSure) return;
    const change = { body: { active: !isActive }, params: { path: { id } } };
    await send(
      { action: 'toggle', id },
      () => apiClient.PUT('/api/dev-manage/access-tokens/{id}', change),
      t('developer.tokens.updateFailed'),
    );
  };

  const remove = async ({ Id: id }: AccessToken) => {
    const isSure = await confirm({
      title: t('developer.tokens.deleteTitle'),
      description: t('developer.tokens.deleteDescription'),
      confirmLabel: t('developer.tokens.delete'),
      destructive: true,
    });
    if (!isSure) return;
    await send(
      { action: 'delete', id },
      () => apiClient.DELETE('/api/dev-manage/access-tokens/{id}', { params: { path: { id } } }),
      t('developer.tokens.deleteFailed'),
    );
  };
  return {
    pending,
    remove: (token: AccessToken) => void remove(token),
    toggle: (token: AccessToken) => void toggle(token),
  };
}
