import { apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { sendChange, sendDeletion } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, readAgain } from '@/core/client/queryKeys';
import type { AccessToken } from '@/core/client/records/account';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';

type TokenAction = 'toggle' | 'delete';
export type AccessTokenActions = ReturnType<typeof useAccessTokenActions>;

/** Asks, then changes one token at a time. A row changes only when the service has answered. */
export function useAccessTokenActions() {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  const { act, running } = useAct<`${TokenAction} ${AccessToken['Id']}`>({ onlyOne: true });

  const toggle = ({ Id: id, Active: isActive }: AccessToken) => {
    const ask = () =>
      confirm(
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
    const change = { body: { active: !isActive }, params: { path: { id } } };
    const send = async () => {
      await sendChange(
        () => apiClient.PUT('/api/dev-manage/access-tokens/{id}', change),
        async () => (await readToken(id))?.Active === !isActive,
      );
      changeHeld(TOKENS, (tokens) =>
        tokens.map((token) => (token.Id === id ? { ...token, Active: !isActive } : token)),
      );
    };
    act(`toggle ${id}`, () => send().finally(reloadTokens), { ask, title: t('developer.tokens.updateFailed') });
  };

  const remove = ({ Id: id }: AccessToken) => {
    const ask = () =>
      confirm({
        title: t('developer.tokens.deleteTitle'),
        description: t('developer.tokens.deleteDescription'),
        confirmLabel: t('developer.tokens.delete'),
        destructive: true,
      });
    const send = async () => {
      await sendDeletion(
        () => apiClient.DELETE('/api/dev-manage/access-tokens/{id}', { params: { path: { id } } }),
        async () => ({ data: (await readToken(id)) ?? null }),
      );
      changeHeld(TOKENS, (tokens) => tokens.filter((token) => token.Id !== id));
    };
    act(`delete ${id}`, () => send().finally(reloadTokens), { ask, title: t('developer.tokens.deleteFailed') });
  };
  return {
    isBusy: running.length > 0,
    isRunning: (action: TokenAction, { Id }: AccessToken) => running.includes(`${action} ${Id}`),
    remove,
    toggle,
  };
}

const TOKENS = '/api/dev-manage/access-tokens';
const reloadTokens = () => readAgain(queryClient, getQueryKey(TOKENS));

const readToken = async (id: AccessToken['Id']): Promise<AccessToken | undefined> =>
  (await apiClient.GET(TOKENS)).data.find(({ Id }) => Id === id);
