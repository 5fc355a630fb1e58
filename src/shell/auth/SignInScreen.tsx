import { useNavigation, useRouter } from 'expo-router';
import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { leaveModalPage } from '@/navigation/leaveModalPage';
import { usePageParams } from '@/navigation/usePageParams';
import { BrandAmbientWash } from '@/ui/brand/BrandAmbientWash';
import { SignInBrand } from '@/ui/brand/SignInBrand';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { useBottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import { AnimatedContentStack } from '@/ui/stack/AnimatedContentStack';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { AuthConfigurationPage } from './AuthConfigurationPage';
import { EmailSignIn } from './EmailSignIn';
import { PasswordSignIn } from './PasswordSignIn';
import {
  canUseExternalPostAuthRedirect,
  clearPendingPostAuthRedirect,
  getCurrentWebOrigin,
} from './pendingPostAuthRedirect';
import { resolvePostAuthRedirect, type PostAuthRedirect } from './postAuthRedirect';
import { SignInCloseButton } from './SignInCloseButton';
import { SignInLegal } from './SignInLegal';
import { SignInOptions } from './SignInOptions';
import { useSignIn, type SignIn, type SignInPage } from './useSignIn';

/** Opens wherever an account is needed. It closes by itself once somebody is signed in. */
export function SignInScreen() {
  const { redirect } = usePageParams();
  const target = resolvePostAuthRedirect(redirect, {
    allowExternalOrigins: canUseExternalPostAuthRedirect(),
    apiOrigin: runtimeConfig.apiUrl,
    currentOrigin: getCurrentWebOrigin(),
  });
  const { configured, user } = useAuth();
  const signIn = useSignIn(target);
  const router = useRouter();
  const navigation = useNavigation();

  const { visible, dismiss, handleClosed } = useBottomSheetLifecycle(() => {
    clearPendingPostAuthRedirect();
    // If a notification was tapped meanwhile, its episode has already replaced this page.
    if (navigation.isFocused())
      completePostAuthNavigation(router, { authenticated: user !== null, redirectTarget: target });
  });
  useEffect(() => {
    if (user) dismiss();
  }, [dismiss, user]);
  const close = () => {
    if (!signIn.isBusy) dismiss();
  };

  return (
    <BottomSheetModal
      background={<SheetBackground>{configured && <BrandAmbientWash idPrefix="sign-in-wash" />}</SheetBackground>}
      dismissible={!signIn.isBusy}
      fullHeight
      onBack={signIn.page === 'options' ? undefined : signIn.backToOptions}
      onClose={close}
      onClosed={handleClosed}
      testID="sign-in-sheet"
      visible={visible}
      wideWidth="medium"
    >
      <SignInCloseButton disabled={signIn.isBusy} onClose={close} />
      {configured ? <SignInContent signIn={signIn} /> : <AuthConfigurationPage onBack={close} />}
    </BottomSheetModal>
  );
}

function SheetBackground({ children }: { children: ReactNode }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.background, { backgroundColor: colors.background }]} testID="auth-fixed-background">
      {children}
    </View>
  );
}

function SignInContent({ signIn }: { signIn: SignIn }) {
  const { colors, isDark } = useAppTheme();
  const { t } = useTranslation();
  const boxShadow = `0 10px 24px ${isDark ? 'rgba(0, 0, 0, 0.32)' : 'rgba(23, 20, 29, 0.07)'}`;

  const getTitle = (page: string) => t(page === 'email' ? 'auth.emailSignInTitle' : 'auth.signInTitle');
  const renderPage = (key: string) => ({
    title: getTitle(key),
    content: renderContent(key as SignInPage, signIn),
    contentContainerStyle: styles.page,
    testID: `auth-${key}-content`,
  });

  return (
    <BottomSheetScrollView
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      testID="screen-sign-in"
    >
      <SignInBrand />
      <View
        accessibilityLabel={getTitle(signIn.page)}
        style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border, boxShadow }]}
      >
        <AnimatedContentStack
          path={signIn.page === 'options' ? ['options'] : ['options', signIn.page]}
          renderPage={renderPage}
          testID="auth-stack"
        />
      </View>
      <SignInLegal />
    </BottomSheetScrollView>
  );
}

function renderContent(page: SignInPage, signIn: SignIn) {
  switch (page) {
    case 'options':
      return <SignInOptions signIn={signIn} />;
    case 'email':
      return <EmailSignIn signIn={signIn} />;
    case 'password':
      return <PasswordSignIn signIn={signIn} />;
  }
}

type Router = Parameters<typeof leaveModalPage>[0];
type Options = {
  /** Somebody is signed in at this moment. */
  authenticated: boolean;
  redirectTarget: PostAuthRedirect | null;
};

/** Removes a modal page of the account once its sheet has closed, or replaces it with the redirect of the sign-in. */
function completePostAuthNavigation(router: Router, options?: Options): void {
  const target = options?.authenticated ? options.redirectTarget : null;
  if (target?.kind === 'internal') router.replace(target.href);
  else leaveModalPage(router);
}

const styles = StyleSheet.create({
  background: { bottom: 0, left: 0, overflow: 'hidden', pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
  content: {
    flexGrow: 1,
    gap: spacing.lg,
    justifyContent: 'center',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xl,
  },
  card: {
    alignSelf: 'center',
    borderRadius: radii.lg,
    borderWidth: 1,
    maxWidth: 480,
    padding: spacing.lg,
    width: '100%',
  },
  page: { gap: spacing.md },
});
