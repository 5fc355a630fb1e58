import { apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import type { ConnectionProvider, UserConnections } from '@/core/client/records/connections';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';
import { showConnection } from './shownConnections';

/** What the cards of the services share. */
export type ConnectionActions = {
  connections: UserConnections;
  /** Asks first. */
  disconnect: (provider: ConnectionProvider) => void;
  isDisconnecting: boolean;
};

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
    await showConnection(provider, undefined);
  };
  return {
    disconnect: (provider) => act(provider, () => send(provider), { ask }),
    isDisconnecting: running.length > 0,
  };
}
