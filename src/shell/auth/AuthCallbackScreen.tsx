import { useNavigation, useRoute, useRouter } from 'expo-router';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getPopToMainTabsAction, removePage, useRootNavigation } from '@/navigation/navigationState';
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
import { useAuthCallback } from './useAuthCallback';

/** Finishes a sign-in that arrives as a link: from an e-mail, or from a provider such as Google. */
export function AuthCallbackScreen() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { goToSignIn, goToTarget } = useWaysOn();
  const { hasFailed, retry } = useAuthCallback((outcome) => {
    if (outcome === 'signed-in') return goToTarget();
    clearPendingPostAuthRedirect();
    goToSignIn();
  });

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
  const { key } = useRoute();
  const findWayToTabs = () => getPopToMainTabsAction(container.getRootState());

  const goToTarget = () => {
    // After the sign-in, the episode of a tapped notification has opened above this page.
    if (!navigation.isFocused()) return navigation.dispatch(removePage(key));
    const target = resolvePostAuthRedirect(consumePendingPostAuthRedirect(), {
      allowExternalOrigins: canUseExternalPostAuthRedirect(),
      apiOrigin: runtimeConfig.apiUrl,
      currentOrigin: getCurrentWebOrigin(),
    });
    const pop = findWayToTabs();
    if (target?.kind === 'external') return navigateToExternalPostAuthUrl(target.url);
    if (!target && pop) return openMainTab('home');
    if (pop) container.dispatch(pop);
    router.replace(target?.href ?? '/home');
  };
  return { goToSignIn: () => openAboveTabs('/sign-in'), goToTarget };
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', flex: 1, gap: spacing.lg, justifyContent: 'center', padding: spacing.lg },
  message: { maxWidth: 480, textAlign: 'center' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm, justifyContent: 'center' },
});
