import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { api } from '@/core/client/apiClient';
import { openNativeAppUrl } from '@/core/links/openNativeAppUrl';
import { runtimeConfig } from '@/core/runtimeConfig';
import { ReadwiseIcon } from '@/features/cards/brands/ExportBrandIcons';
import { AppTextInput } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import { useAttempt } from '@/ui/tasks/useAttempt';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ClipAutoSendSetting } from './ClipAutoSendSetting';
import { ConnectionCard } from './ConnectionCard';
import { ButtonRow, DisconnectButton, InlineLink } from './connectionParts';
import type { ConnectionActions } from './useDisconnect';

export function ReadwiseConnection({ connections, refetch, disconnect, isDisconnecting }: ConnectionActions) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const attempt = useAttempt();
  const { isPending, mutateAsync } = api.useMutation('post', '/api/user/connections/ak');
  const [isEditing, setEditing] = useState(false);
  const [token, setToken] = useState('');
  const accessToken = token.trim();
  const isConnected = connections.readwise?.hasAK === true;

  const save = () =>
    void attempt(async () => {
      await mutateAsync({ body: { accessToken, provider: 'readwise' } });
      setToken('');
      setEditing(false);
      await refetch();
    });
  const tokenLink = (
    <InlineLink
      label={t('connections.getReadwiseToken')}
      onPress={() => void openNativeAppUrl(runtimeConfig.readwiseTokenUrl)}
    />
  );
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
        <>
          <AppTextInput
            accessibilityLabel={t('connections.readwiseToken')}
            autoCapitalize="none"
            autoComplete="off"
            autoCorrect={false}
            onChangeText={setToken}
            placeholder={t('connections.readwiseTokenPlaceholder')}
            secureTextEntry
            value={token}
          />
          <ButtonRow>
            <AppButton
              disabled={accessToken === ''}
              label={t('common.save')}
              loading={isPending}
              onPress={save}
              size="small"
            />
            <AppButton label={t('common.cancel')} onPress={() => setEditing(false)} size="small" variant="ghost" />
            {tokenLink}
          </ButtonRow>
        </>
      ) : (
        <>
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
            {tokenLink}
          </ButtonRow>
          {isConnected && (
            <ClipAutoSendSetting
              enabled={connections.readwise?.autoSendClips === true}
              name="Readwise"
              onSaved={refetch}
              provider="readwise"
            />
          )}
        </>
      )}
    </ConnectionCard>
  );
}
