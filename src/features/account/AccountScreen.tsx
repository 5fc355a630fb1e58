import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { SettingsGroup } from '@/ui/settings/SettingsGroup';
import { SectionCardSkeleton } from '@/ui/settings/SectionCard';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsSectionSkeleton } from '@/ui/settings/SettingsSection';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { SignInPrompt } from '@/ui/signedOut/SignInPrompt';
import { ButtonBlock, PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
import { SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { spacing } from '@/ui/theme';
import { AccountDeletionSection } from './profile/AccountDeletionSection';
import { AccountIdentity, AccountIdentitySkeleton } from './profile/AccountIdentity';
import { NicknameSection } from './profile/NicknameSection';
import { PasswordSection } from './profile/PasswordSection';
import { useProfile } from './useProfile';

/** Name, password and deletion of the account: a page of the You modal. */
export function AccountScreen() {
  const { t } = useTranslation();
  const signedIn = useAuth().user !== null;
  return (
    <YouModalPageBody testID="screen-account">
      {signedIn ? <Account /> : <SignInPrompt description={t('account.signInDescription')} />}
    </YouModalPageBody>
  );
}

function Account() {
  const { data, isError, refetch } = useProfile();
  if (data) {
    return (
      <>
        <SettingsGroup>
          <View style={styles.identity} testID="account-identity-card">
            <AccountIdentity />
          </View>
        </SettingsGroup>
        <NicknameSection nickname={data.userProfile?.UserName ?? ''} />
        <PasswordSection />
        <AccountDeletionSection />
      </>
    );
  }
  return isError ? <QueryFeedback error onRetry={() => void refetch()} /> : <AccountSkeleton />;
}

export const AccountSkeleton = () => (
  <PlaceholderGroup accessible style={styles.placeholder}>
    <SettingsGroup>
      <View style={styles.identity}>
        <AccountIdentitySkeleton />
      </View>
    </SettingsGroup>
    <SettingsSectionSkeleton lines={TWO_LINES}>
      <SettingsItem>
        <SkeletonTextLine width="28%" />
        <ButtonBlock width="100%" />
      </SettingsItem>
    </SettingsSectionSkeleton>
    <SettingsSectionSkeleton lines={TWO_LINES}>
      <SectionCardSkeleton />
    </SettingsSectionSkeleton>
  </PlaceholderGroup>
);

const TWO_LINES = ['62%', '74%'] as const;

const styles = StyleSheet.create({ identity: { padding: spacing.md }, placeholder: { gap: spacing.lg } });
