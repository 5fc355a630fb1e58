import { useNavigation, useRouter } from 'expo-router';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useLeaveModalPage } from '@/navigation/leaveModalPage';
import { getPopToMainTabsAction, useRootNavigation } from '@/navigation/navigationState';
import { useOpenMainTab } from '@/navigation/mainTabs';
import { useOpenAboveTabs } from '@/navigation/useOpenAboveTabs';
import {
  canUseExternalPostAuthRedirect,
  clearPendingPostAuthRedirect,
  consumePendingPostAuthRedirect,
  getCurrentWebOrigin,
  navigateToExternalPostAuthUrl,
} from './pendingPostAuthRedirect';
import { resolvePostAuthRedirect } from './postAuthRedirect';
import { useAuthCallback, type AuthCallbackOutcome } from './useAuthCallback';

/** Finishes a sign-in that arrives as a link: from an e-mail, or from a provider such as Google. */
export function AuthCallbackScreen() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { goOn, goToSignIn } = useWaysOn();
  const { hasFailed, retry } = useAuthCallback(goOn);

  if (!hasFailed) {
    return (
      <View
        accessibilityLabel={t('common.loading')}
        accessibilityLiveRegion="polite"
        accessibilityRole="progressbar"
        accessible
        aria-busy
        style={styles.page}
      >
        <ActivityIndicator color={colors.accent} size="large" />
      </View>
    );
  }
  return (
    <View accessibilityLiveRegion="assertive" style={styles.page} testID="auth-callback-failed">
      <AppText accessibilityRole="alert" style={[styles.message, { color: colors.danger }]} variant="title">
        {t('auth.callbackFailed')}
      </AppText>
      <View style={styles.buttons}>
        <AppButton label={t('common.retry')} onPress={retry} />
        <AppButton label={t('common.back')} onPress={goToSignIn} variant="secondary" />
      </View>
    </View>
  );
}

/**
 * Each way closes the pages above the tabs first. If a link has started the app without tabs, the new page replaces
 * this one.
 */
function useWaysOn() {
  const container = useRootNavigation();
  const router = useRouter();
  const openAboveTabs = useOpenAboveTabs();
  const openMainTab = useOpenMainTab();
  const navigation = useNavigation();
  const leave = useLeaveModalPage();
  const findWayToTabs = () => getPopToMainTabsAction(container.getRootState());

  const goToTarget = () => {
    const target = resolvePostAuthRedirect(consumePendingPostAuthRedirect(), {
      allowExternalOrigins: canUseExternalPostAuthRedirect(),
      apiOrigin: runtimeConfig.apiUrl,
      currentOrigin: getCurrentWebOrigin(),
    });
    const pop = findWayToTabs();
    if (target?.kind === 'external') return navigateToExternalPostAuthUrl(target.url);
    if (target || !pop) {
      if (pop) container.dispatch(pop);
      return router.replace(target?.href ?? '/home');
    }
    openMainTab('home');
    // A page with unsaved work is in the way. It asks, and comes to the front.
    if (navigation.isFocused()) leave();
  };
  const goToSignIn = () => openAboveTabs('/sign-in');
  const goOn = (outcome: AuthCallbackOutcome) => {
    // The listener may have gone back, or opened another page above this one. That page stays.
    if (outcome === 'declined' || !navigation.isFocused()) return leave();
    if (outcome === 'signed-in') return goToTarget();
    clearPendingPostAuthRedirect();
    goToSignIn();
  };
  return { goOn, goToSignIn };
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', flex: 1, gap: spacing.lg, justifyContent: 'center', padding: spacing.lg },
  message: { maxWidth: 480, textAlign: 'center' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm, justifyContent: 'center' },
});
