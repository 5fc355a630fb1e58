import { useEffect, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useAuth } from '@/core/session/AuthProvider';
import { useSettings } from '@/core/settings/SettingsProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useClipCapture } from '@/media-services/clips/clipCaptureContext';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useTurn } from '@/ui/rendering/useTurn';
import { SettingsSkeleton } from '@/ui/settings/SettingsSkeleton';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { SignInPrompt } from '@/ui/signedOut/SignInPrompt';
import { spacing } from '@/ui/theme';
import { useProfile } from '../useProfile';
import { AccountSettingsUnavailable } from './AccountSettingsUnavailable';
import { DisplaySettings } from './general/DisplaySettings';
import { HomeSettings } from './general/HomeSettings';
import { PlaybackSettings } from './general/PlaybackSettings';
import { ReadingSettings } from './general/ReadingSettings';

/** Settings of the device, which always work, and of the account, which need the service. */
export function GeneralSettingsScreen() {
  const { t } = useTranslation();
  const signedIn = useAuth().user !== null;
  const { reloadSettings } = useSettings();
  const { data: profile, isError, refetch } = useProfile();
  const capturesClips = useClipCapture()?.available === true;
  const hasProfile = signedIn && profile !== undefined;

  useEffect(() => {
    reloadSettings();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the page opens
  }, []);

  return (
    <YouModalPageBody testID="screen-settings-general">
      <AccountSettingsUnavailable style={styles.notice} />
      <DisplaySettings />
      <InTurn>
        <ReadingSettings showsAccountSettings={hasProfile} />
      </InTurn>
      {(hasProfile || capturesClips) && (
        <InTurn>
          <PlaybackSettings showsAccountSettings={hasProfile} />
        </InTurn>
      )}
      <InTurn>
        {hasProfile ? (
          <HomeSettings profile={profile} />
        ) : !signedIn ? (
          <SignInPrompt description={t('settings.signInDescription')} />
        ) : isError ? (
          <QueryFeedback error onRetry={() => void refetch()} />
        ) : (
          <SettingsSkeleton sections={1} />
        )}
      </InTurn>
    </YouModalPageBody>
  );
}

const styles = StyleSheet.create({ notice: { paddingHorizontal: spacing.xs } });

/** The page opens with its first section. The others follow, one in each frame. */
function InTurn({ children }: { children: ReactNode }) {
  return useTurn() && children;
}
