import { createURL } from 'expo-linking';
import BuildingIcon from 'lucide-react-native/icons/building-2';
import CircleQuestionMarkIcon from 'lucide-react-native/icons/circle-question-mark';
import EyeOffIcon from 'lucide-react-native/icons/eye-off';
import InfoIcon from 'lucide-react-native/icons/info';
import ListChecksIcon from 'lucide-react-native/icons/list-checks';
import MessageCircleIcon from 'lucide-react-native/icons/message-circle';
import SettingsIcon from 'lucide-react-native/icons/settings';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import { StyleSheet, View } from 'react-native';
import { CHANGELOG_URL } from '@/core/links/siteLinks';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { openBrowserAsync } from '@/platform/webBrowser';
import { AppButton } from '@/ui/Button';
import { SectionCard } from '@/ui/settings/SectionCard';
import { SettingsGroup } from '@/ui/settings/SettingsGroup';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { SignInPrompt } from '@/ui/signedOut/SignInPrompt';
import { useAct } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { useYouModal } from '@/ui/youModal';
import { useEnterpriseConsolePrompt } from './console/useEnterpriseConsolePrompt';
import { AccountIdentity } from './profile/AccountIdentity';

/** The first page of the You modal: who is signed in, and the way to everything about account and app. */
export function YouScreen() {
  const { t } = useTranslation();
  const signedIn = useAuth().user !== null;
  return (
    <YouModalPageBody testID="screen-you">
      {signedIn ? (
        <View style={styles.identity}>
          <AccountIdentity avatarTestID="you-avatar" />
        </View>
      ) : (
        <SignInPrompt description={t('auth.signInDescription')} />
      )}
      <Entries signedIn={signedIn} />
      {signedIn && <SignOutButton />}
    </YouModalPageBody>
  );
}

function Entries({ signedIn }: { signedIn: boolean }) {
  const { t } = useTranslation();
  const youModal = useYouModal();
  const { act } = useAct();
  const openConsolePrompt = useEnterpriseConsolePrompt();
  return (
    <SettingsGroup>
      {signedIn && (
        <SectionCard
          description={t('enterpriseConsole.description')}
          external
          icon={BuildingIcon}
          iconTone="amber"
          onPress={() => void openConsolePrompt()}
          title={t('enterpriseConsole.title')}
        />
      )}
      <SectionCard
        description={t('settings.description')}
        icon={SettingsIcon}
        iconTone="violet"
        onPress={() => youModal?.push({ kind: 'settings' })}
        title={t('you.settings')}
      />
      {signedIn && (
        <>
          <SectionCard
            description={t('you.hiddenEpisodesDescription')}
            external
            icon={EyeOffIcon}
            iconTone="slate"
            onPress={() => void youModal?.dismissAndReplace('/library/hidden')}
            title={t('you.hiddenEpisodes')}
          />
          <SectionCard
            description={t('you.exportTasksDescription')}
            external
            icon={ListChecksIcon}
            iconTone="sky"
            onPress={() => void youModal?.dismissAndReplace('/exports')}
            title={t('exportTasks.title')}
          />
        </>
      )}
      <SectionCard
        description={t('feedback.description')}
        icon={MessageCircleIcon}
        iconTone="emerald"
        onPress={() => youModal?.push({ kind: 'feedback', url: createURL('/you') })}
        title={t('feedback.title')}
      />
      <SectionCard
        description={t('you.helpDescription')}
        icon={CircleQuestionMarkIcon}
        iconTone="amber"
        onPress={() => youModal?.push({ kind: 'help' })}
        title={t('you.help')}
      />
      <SectionCard
        description={t('you.whatsNewDescription')}
        external
        icon={SparklesIcon}
        iconTone="violet"
        onPress={() => act('changelog', () => openBrowserAsync(CHANGELOG_URL))}
        title={t('you.whatsNew')}
      />
      <SectionCard
        description={t('about.description')}
        divider={false}
        icon={InfoIcon}
        iconTone="slate"
        onPress={() => youModal?.push({ kind: 'about' })}
        title={t('about.title')}
      />
    </SettingsGroup>
  );
}

function SignOutButton() {
  const { t } = useTranslation();
  const { signOut } = useAuth();
  const { act, running } = useAct();
  const title = t('you.signOut');
  return (
    <AppButton
      label={title}
      loading={running.length > 0}
      onPress={() => act('signOut', signOut, { title, reason: t('common.loadError') })}
      variant="secondary"
    />
  );
}

const styles = StyleSheet.create({ identity: { paddingHorizontal: spacing.xs } });
