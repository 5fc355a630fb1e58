import KeyIcon from 'lucide-react-native/icons/key-round';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { apiClient } from '@/core/client/apiClient';
import type { UserConnections } from '@/core/client/records/connections';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { DOCS_URL } from '@/core/links/siteLinks';
import { ObsidianIcon } from '@/features/cards/brands/ExportBrandIcons';
import { useTranslation } from '@/locales/useTranslation';
import { openBrowserAsync } from '@/platform/webBrowser';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { formatMediumDate } from '@/ui/dates';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';
import { useAct } from '@/ui/tasks/useAct';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ClipAutoSendSetting } from './ClipAutoSendSetting';
import { ConnectionCard } from './ConnectionCard';
import { ButtonRow, DisconnectButton, InlineLink } from './connectionParts';
import { CopyCodeButton } from './CopyCodeButton';
import { reloadConnections } from './shownConnections';
import type { ConnectionActions } from './useDisconnect';

export function ObsidianConnection({ connections, disconnect, isDisconnecting }: ConnectionActions) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const alert = useAlertDialog();
  const { act, running } = useAct();
  const vault = useVaultDescription(connections.obsidian);
  /** The one-time code, while it is shown. */
  const [code, setCode] = useState<string | null>(null);
  const isConnected = connections.obsidian?.hasAK === true;

  const requestCode = () =>
    act(
      'code',
      async () => setCode((await apiClient.POST('/api/user/connections/obsidian/authorize', { body: {} })).data.code),
      {
        tell: (error) => alert({ title: getUserFacingMessage(error, t('connections.obsidianAuthorizeFailed')) }),
      },
    );
  const hideCode = () => {
    setCode(null);
    // The vault may have been paired meanwhile.
    void reloadConnections();
  };
  return (
    <ConnectionCard
      connected={isConnected}
      description={isConnected ? vault : t('connections.obsidianDescription')}
      icon={<ObsidianIcon color={colors.accent} size={20} />}
      iconBackground={colors.accentSoft}
      name="Obsidian"
      statusLabel={t('connections.fileExportOnly')}
      testID="connection-obsidian"
    >
      {code !== null ? (
        <PairingCode code={code} isConnected={isConnected} onDone={hideCode} />
      ) : (
        <>
          {!isConnected && (
            <AppText color="muted" variant="caption">
              {t('connections.obsidianInstallHint')}
            </AppText>
          )}
          <ButtonRow>
            <AppButton
              icon={KeyIcon}
              iconSize={15}
              label={t(isConnected ? 'connections.obsidianSwitchVault' : 'connections.obsidianGenerateCode')}
              loading={running.includes('code')}
              onPress={requestCode}
              size="small"
              variant={isConnected ? 'secondary' : 'primary'}
            />
            {isConnected ? (
              <DisconnectButton loading={isDisconnecting} onPress={() => disconnect('obsidian')} service="Obsidian" />
            ) : (
              <InlineLink
                label={t('connections.obsidianInstallGuide')}
                onPress={() => act('guide', () => openBrowserAsync(`${DOCS_URL}/integrations/obsidian`))}
              />
            )}
          </ButtonRow>
        </>
      )}
      {isConnected && (
        <ClipAutoSendSetting
          enabled={connections.obsidian?.autoSendClips === true}
          name="Obsidian"
          provider="obsidian"
        />
      )}
    </ConnectionCard>
  );
}

/** Which vault is paired, and when its plugin last asked for notes; as far as that is known. */
function useVaultDescription(connection: UserConnections['obsidian']): string {
  const { t } = useTranslation();
  const locale = useFormattingLocale();
  const vault = connection?.meta?.vaultName?.trim();
  const lastSync = connection?.meta?.lastSyncedAt?.trim();
  const date = lastSync && (formatMediumDate(lastSync, locale) ?? lastSync);
  if (vault && date) return t('connections.obsidianConnectedMeta', { date, vault });
  if (date) return t('connections.obsidianLastSynced', { date });
  return vault || t('connections.obsidianConnectedSubtitle');
}

type PairingCodeProps = { code: string; isConnected: boolean; onDone: () => void };

function PairingCode({ code, isConnected, onDone }: PairingCodeProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={[styles.box, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}>
      <AppText color="muted" variant="caption">
        {t(isConnected ? 'connections.obsidianSwitchVaultSteps' : 'connections.obsidianPairingSteps')}
      </AppText>
      <AppText selectable style={styles.code} testID="obsidian-pairing-code">
        {code}
      </AppText>
      <ButtonRow>
        <CopyCodeButton code={code} size="small" />
        <AppButton label={t('common.done')} onPress={onDone} size="small" variant="ghost" />
      </ButtonRow>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, gap: spacing.sm, padding: spacing.md },
  code: { fontFamily: typography.mono, fontSize: 14, lineHeight: 20 },
});
