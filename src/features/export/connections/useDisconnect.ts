import { apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { sendChange } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, readAgain } from '@/core/client/queryKeys';
import type { ConnectionProvider, UserConnections } from '@/core/client/records/connections';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';

/** What the cards of the services share. */
export type ConnectionActions = {
  connections: UserConnections;
  /** Asks first. */
  disconnect: (provider: ConnectionProvider) => void;
  isDisconnecting: boolean;
};

/** After a change of the connections. */
export const reloadConnections = () => readAgain(queryClient, getQueryKey('/api/user/connections'));

export function useDisconnect(): Omit<ConnectionActions, 'connections'> {
  const { t } = useTranslation();
  const { act, running } = useAct<ConnectionProvider>();
  const confirm = useConfirmDialog();
  const ask = () =>
    confirm({
      title: t('connections.disconnectTitle'),
      description: t('connections.disconnectDescription'),
      confirmLabel: t('connections.disconnect'),
      destructive: true,
    });
  const send = async (provider: ConnectionProvider) => {
    await sendChange(
      () => apiClient.POST('/api/user/connections/disconnect', { body: { provider } }),
      async () => (await apiClient.GET('/api/user/connections')).data[provider]?.hasAK !== true,
    );
    changeHeld('/api/user/connections', (connections) => ({ ...connections, [provider]: undefined }));
    await reloadConnections();
  };
  return {
    disconnect: (provider) => act(provider, () => send(provider), { ask }),
    isDisconnecting: running.length > 0,
  };
}
