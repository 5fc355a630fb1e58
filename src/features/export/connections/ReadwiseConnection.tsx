import { useState } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import { openNativeAppUrl } from '@/core/links/openNativeAppUrl';
import { runtimeConfig } from '@/core/runtimeConfig';
import { ReadwiseIcon } from '@/features/cards/brands/ExportBrandIcons';
import { useTranslation } from '@/locales/useTranslation';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { AppTextInput } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import { useConfirmDiscard } from '@/ui/dialogs/useConfirmDiscard';
import { useAct } from '@/ui/tasks/useAct';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ClipAutoSendSetting } from './ClipAutoSendSetting';
import { ConnectionCard } from './ConnectionCard';
import { ButtonRow, DisconnectButton, InlineLink } from './connectionParts';
import { showConnection } from './shownConnections';
import type { ConnectionActions } from './useDisconnect';

export function ReadwiseConnection({ connections, disconnect, isDisconnecting }: ConnectionActions) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const [isEditing, setEditing] = useState(false);
  // Kept when the listener leaves the editor without saving.
  const [token, setToken] = useState('');
  const isConnected = connections.readwise?.hasAK === true;
  useLeaveGuard(isEditing && token.trim() !== '', useConfirmDiscard());
  return (
    <ConnectionCard
      connected={isConnected}
      description={t('connections.readwiseDescription')}
      icon={<ReadwiseIcon color={colors.foreground} size={20} />}
      name="Readwise"
      statusLabel={t('connections.notConnected')}
      testID="connection-readwise"
    >
      {isEditing ? (
        <TokenEditor isConnected={isConnected} onChange={setToken} onClose={() => setEditing(false)} token={token} />
      ) : (
        <ButtonRow>
          <AppButton
            label={t(isConnected ? 'connections.updateToken' : 'connections.connect')}
            onPress={() => setEditing(true)}
            size="small"
            variant={isConnected ? 'secondary' : 'primary'}
          />
          {isConnected && (
            <DisconnectButton loading={isDisconnecting} onPress={() => disconnect('readwise')} service="Readwise" />
          )}
          <TokenLink />
        </ButtonRow>
      )}
      {isConnected && !isEditing && (
        <ClipAutoSendSetting
          enabled={connections.readwise?.autoSendClips === true}
          name="Readwise"
          provider="readwise"
        />
      )}
    </ConnectionCard>
  );
}

type TokenEditorProps = {
  isConnected: boolean;
  token: string;
  onChange: (token: string) => void;
  onClose: () => void;
};

function TokenEditor({ isConnected, token, onChange, onClose }: TokenEditorProps) {
  const { t } = useTranslation();
  const { act, running } = useAct();
  const accessToken = token.trim();
  const save = async () => {
    await sendChange(
      () => apiClient.POST('/api/user/connections/ak', { body: { accessToken, provider: 'readwise' } }),
      // Nobody can tell one token from another.
      async () => !isConnected && (await apiClient.GET('/api/user/connections')).data.readwise?.hasAK === true,
    );
    onChange('');
    onClose();
    await showConnection('readwise', { hasAK: true });
  };
  return (
    <>
      <AppTextInput
        accessibilityLabel={t('connections.readwiseToken')}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        onChangeText={onChange}
        placeholder={t('connections.readwiseTokenPlaceholder')}
        secureTextEntry
        value={token}
      />
      <ButtonRow>
        <AppButton
          disabled={accessToken === ''}
          label={t('common.save')}
          loading={running.length > 0}
          onPress={() => act('save', save)}
          size="small"
        />
        <AppButton label={t('common.cancel')} onPress={onClose} size="small" variant="ghost" />
        <TokenLink />
      </ButtonRow>
    </>
  );
}

function TokenLink() {
  const { t } = useTranslation();
  return (
    <InlineLink
      label={t('connections.getReadwiseToken')}
      onPress={() => void openNativeAppUrl(runtimeConfig.readwiseTokenUrl)}
    />
  );
}
