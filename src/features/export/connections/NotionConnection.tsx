import { useState } from 'react';
import { withPendingOAuthRedirect } from '@/core/session/pendingOAuthRedirect';
import { NotionIcon } from '@/features/cards/brands/ExportBrandIcons';
import { useTranslation } from '@/locales/useTranslation';
import { openAuthSessionAsync } from '@/platform/webBrowser';
import { AppButton } from '@/ui/Button';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { useAppTheme } from '@/ui/ThemeProvider';
import { readNotionDatabaseIds } from '../records/exportRecords';
import { ClipAutoSendSetting } from './ClipAutoSendSetting';
import { ConnectionCard } from './ConnectionCard';
import { ButtonRow, DisconnectButton } from './connectionParts';
import { NotionConfigurationForm } from './notion/NotionConfigurationForm';
import { completeNotionAuthorization, createNotionAuthorization } from './notionAuthorization';
import type { ConnectionActions } from './useDisconnect';

export function NotionConnection({ connections, disconnect, isDisconnecting }: ConnectionActions) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { connect, isConnecting } = useNotionConnect();
  const [isConfiguring, setConfiguring] = useState(false);
  const { autoSendClips, config, hasAK, meta } = connections.notion ?? {};
  const isConnected = hasAK === true;
  return (
    <ConnectionCard
      connected={isConnected}
      description={meta?.workspace_name || t('connections.notionDescription')}
      icon={<NotionIcon color={colors.foreground} size={20} />}
      name="Notion"
      statusLabel={t('connections.notConnected')}
      testID="connection-notion"
    >
      {isConnected ? (
        <>
          <ButtonRow>
            <AppButton
              label={t('connections.configure')}
              onPress={() => setConfiguring(!isConfiguring)}
              size="small"
              variant="secondary"
            />
            <DisconnectButton loading={isDisconnecting} onPress={() => disconnect('notion')} service="Notion" />
          </ButtonRow>
          {isConfiguring && (
            <NotionConfigurationForm initialConfiguration={config} onSaved={() => setConfiguring(false)} />
          )}
          <ClipAutoSendSetting
            enabled={autoSendClips === true}
            name="Notion"
            provider="notion"
            unavailableReason={
              readNotionDatabaseIds(config).clip === null ? t('connections.clipAutoSendNeedsDatabase') : null
            }
          />
        </>
      ) : (
        <ButtonRow>
          <AppButton label={t('connections.connect')} loading={isConnecting} onPress={connect} size="small" />
        </ButtonRow>
      )}
    </ConnectionCard>
  );
}

/** Leads through Notion's own page, inside the app. */
function useNotionConnect() {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const { act, running } = useAct();

  const authorize = async (page: PressedPage) => {
    const { redirectUrl, url } = await createNotionAuthorization();
    if (page.isOver()) return; // Notion's page would open over another one
    await withPendingOAuthRedirect(redirectUrl, async () => {
      const result = await openAuthSessionAsync(url, redirectUrl);
      if (result.type !== 'success') return;
      await completeNotionAuthorization(result.url);
    });
  };
  const connect = () =>
    act('connect', authorize, {
      tell: (error) => alert({ title: getUserFacingMessage(error, t('connections.notionFailed')) }),
    });
  return { connect, isConnecting: running.length > 0 };
}
