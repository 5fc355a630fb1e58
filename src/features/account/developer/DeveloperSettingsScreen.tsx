import KeyIcon from 'lucide-react-native/icons/key-round';
import PlusIcon from 'lucide-react-native/icons/plus';
import { api } from '@/core/client/apiClient';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { EmptyGroup } from '@/ui/settings/EmptyGroup';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { SignInPrompt } from '@/ui/signedOut/SignInPrompt';
import { useYouModal } from '@/ui/youModal';
import { AccessTokenList, AccessTokenListSkeleton } from './AccessTokenList';
import { AccessTokenUsage } from './AccessTokenUsage';

/** The tokens with which the listener's own programs reach the service: a page of the You modal. */
export function DeveloperSettingsScreen() {
  const { t } = useTranslation();
  const signedIn = useAuth().user !== null;
  return (
    <YouModalPageBody testID="screen-developer">
      {signedIn ? <AccessTokensContent /> : <SignInPrompt description={t('developer.signInDescription')} />}
    </YouModalPageBody>
  );
}

function AccessTokensContent() {
  const { t } = useTranslation();
  const youModal = useYouModal();
  const { data: tokens, isError, refetch } = api.useQuery('get', '/api/dev-manage/access-tokens');
  const create = () => youModal?.push({ kind: 'developer-token-create', onCreated: () => void refetch() });

  const renderTokens = () => {
    if (!tokens) return isError ? <QueryFeedback error onRetry={() => void refetch()} /> : <AccessTokenListSkeleton />;
    if (tokens.length > 0) return <AccessTokenList tokens={tokens} />;
    return (
      <EmptyGroup
        description={t('developer.tokens.emptyDescription')}
        icon={KeyIcon}
        title={t('developer.tokens.emptyTitle')}
      >
        <AppButton label={t('developer.tokens.generateToken')} onPress={create} size="small" variant="secondary" />
      </EmptyGroup>
    );
  };
  return (
    <SettingsSection
      action={
        <AppButton icon={PlusIcon} iconSize={16} label={t('developer.tokens.newToken')} onPress={create} size="small" />
      }
      description={t('developer.tokens.description')}
      framed={false}
      title={t('developer.tokens.title')}
    >
      <AccessTokenUsage />
      {renderTokens()}
    </SettingsSection>
  );
}
