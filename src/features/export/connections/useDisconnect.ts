import { api } from '@/core/client/apiClient';
import type { ConnectionProvider, UserConnections } from '@/core/client/records/connections';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAttempt } from '@/ui/tasks/useAttempt';

/** What the cards of the services share. */
export type ConnectionActions = {
  connections: UserConnections;
  refetch: () => Promise<unknown>;
  /** Asks first. */
  disconnect: (provider: ConnectionProvider) => void;
  isDisconnecting: boolean;
};

export function useDisconnect(refetch: () => Promise<unknown>): Omit<ConnectionActions, 'connections' | 'refetch'> {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const confirm = useConfirmDialog();
  const { isPending, mutateAsync } = api.useMutation('post', '/api/user/connections/disconnect');

  const disconnect = async (provider: ConnectionProvider) => {
    const isSure = await confirm({
      title: t('connections.disconnectTitle'),
      description: t('connections.disconnectDescription'),
      confirmLabel: t('connections.disconnect'),
      destructive: true,
    });
    if (!isSure) return;
    await attempt(async () => {
      await mutateAsync({ body: { provider } });
      await refetch();
    });
  };
  return { disconnect: (provider) => void disconnect(provider), isDisconnecting: isPending };
}
