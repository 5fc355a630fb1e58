import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { apiClient } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey } from '@/core/client/queryKeys';
import { useTranslation } from '@/locales/useTranslation';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { AppTextInput } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { useAct } from '@/ui/tasks/useAct';
import { NewAccessToken } from './NewAccessToken';

/** Names a new access token, then shows it. */
export function AccessTokenCreateContent({ onCreated }: { onCreated: () => void }) {
  // The service gives the token only once. It is kept nowhere but in this state.
  const [token, setToken] = useState<string | null>(null);
  const takeOver = (created: string) => {
    setToken(created);
    onCreated();
  };
  return (
    <YouModalPageBody testID="screen-access-token">
      {token === null ? <TokenForm onCreated={takeOver} /> : <NewAccessToken token={token} />}
    </YouModalPageBody>
  );
}

function TokenForm({ onCreated }: { onCreated: (token: string) => void }) {
  const { t } = useTranslation();
  const { act, running } = useAct();
  const [name, setName] = useState('');
  const isGenerating = running.length > 0;
  // Only this page can show the token that is being made, so it can't be left now.
  useLeaveGuard(isGenerating, null);

  const generate = () =>
    act('generate', async () => onCreated(await generateAccessToken(name.trim())), {
      title: t('developer.tokens.generateFailed'),
    });
  return (
    <>
      <AppTextInput
        accessibilityLabel={t('developer.tokens.nameLabel')}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        autoFocus
        editable={!isGenerating}
        onChangeText={setName}
        onSubmitEditing={generate}
        placeholder={t('developer.tokens.namePlaceholder')}
        returnKeyType="done"
        spellCheck={false}
        value={name}
      />
      <AppButton
        label={t('developer.tokens.generate')}
        loading={isGenerating}
        onPress={generate}
        style={styles.button}
      />
    </>
  );
}

/** Called without the query library, which would keep the token in its cache. */
async function generateAccessToken(name: string): Promise<string> {
  try {
    return (await apiClient.POST('/api/dev-manage/access-tokens', { body: name === '' ? {} : { name } })).data;
  } catch (error) {
    // If only the answer was lost, there is a token that nobody knows. The list shows it, so that it can be disabled.
    void queryClient.invalidateQueries({ queryKey: getQueryKey('/api/dev-manage/access-tokens') });
    throw error;
  }
}

const styles = StyleSheet.create({ button: { marginTop: -8 } });
