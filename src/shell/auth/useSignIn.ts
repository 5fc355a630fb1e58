import { zodResolver } from '@hookform/resolvers/zod';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useForm } from 'react-hook-form';
import { z } from 'zod';
import { systemClock } from '@/core/clock';
import { onFirstUse } from '@/core/onFirstUse';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';
import { useAct } from '@/ui/tasks/useAct';
import { clearPendingPostAuthRedirect, stashPendingPostAuthRedirect } from './pendingPostAuthRedirect';
import type { PostAuthRedirect } from './postAuthRedirect';

export type SignInPage = 'options' | 'email' | 'password';
export type SignInProvider = 'google' | 'apple' | 'github';
type SignInBusyKey = SignInProvider | 'magic' | 'resend' | 'otp' | 'password' | 'forgot';

export const OTP_CODE_LENGTH = 6;
const RESEND_COOLDOWN_SECONDS = 60;

export type SignIn = ReturnType<typeof useSignIn>;

/** What the pages of the sign-in sheet share: their fields, and every way to sign in. */
export function useSignIn(target: PostAuthRedirect | null) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const auth = useAuth();
  const [page, setPage] = useState<SignInPage>('options');
  /** Where the last link and code were sent. */
  const [codeEmail, setCodeEmail] = useState<string | null>(null);
  const [code, setCode] = useState('');
  const [secondsToResend, setSecondsToResend] = useCountdown();
  const [isPasswordShown, setPasswordShown] = useState(false);
  const form = useForm<SignInForm>({
    defaultValues: { email: '', password: '' },
    resolver: zodResolver(signInFormSchema),
  });
  const isSignedIn = useRef(false);
  useLayoutEffect(() => {
    isSignedIn.current = auth.user !== null;
  }, [auth.user]);

  const { act, running } = useAct<SignInBusyKey>({ onlyOne: true });
  const busyKey = running[0] ?? null;
  const tell = (error: unknown) => {
    // The code fails if its link was opened first. Then somebody is signed in, and no message is needed.
    if (isSignedIn.current) return;
    alert({ title: t('auth.signInTitle'), description: getUserFacingMessage(error, t('auth.actionFailed')) });
  };
  const run = (key: SignInBusyKey, action: () => Promise<unknown>) => act(key, action, { tell });

  async function runEmailAction(key: SignInBusyKey, action: (email: string) => Promise<unknown>) {
    if (busyKey || !(await form.trigger('email', { shouldFocus: true }))) return;
    const email = form.getValues('email').trim();
    run(key, () => action(email));
  }

  async function sendCode(email: string) {
    await auth.sendMagicLink(email);
    setCode('');
    setCodeEmail(email);
    setSecondsToResend(RESEND_COOLDOWN_SECONDS);
  }

  const changeEmail = () => {
    setCodeEmail(null);
    setCode('');
    setSecondsToResend(0);
  };

  return {
    page,
    showPage: setPage,
    form,
    busyKey,
    isBusy: busyKey !== null,
    codeEmail,
    code,
    setCode,
    secondsToResend,
    isPasswordShown,
    togglePassword: () => setPasswordShown((isShown) => !isShown),
    changeEmail,
    backToOptions: () => {
      if (busyKey) return;
      form.clearErrors();
      changeEmail();
      setPasswordShown(false);
      setPage('options');
    },
    continueWith: (provider: SignInProvider) =>
      run(provider, async () => {
        if (target) stashPendingPostAuthRedirect(target);
        let isSignedIn = false;
        try {
          isSignedIn = (await auth.signInWithOAuth(provider)) === 'success';
        } finally {
          if (!isSignedIn) clearPendingPostAuthRedirect();
        }
      }),
    sendEmailLink: () => runEmailAction('magic', sendCode),
    resendEmailLink: () => {
      if (codeEmail && secondsToResend === 0) run('resend', () => sendCode(codeEmail));
    },
    verifyCode: () => {
      if (codeEmail && /^\d{6}$/.test(code)) run('otp', () => auth.verifyEmailOtp(codeEmail, code));
    },
    submitPassword: () =>
      form.handleSubmit(({ email, password }) => run('password', () => auth.signInWithPassword(email, password)))(),
    sendPasswordReset: () =>
      runEmailAction('forgot', async (email) => {
        await auth.sendPasswordReset(email);
        alert({ title: t('auth.resetSentTitle'), description: t('auth.resetSentDescription') });
      }),
  };
}

function useCountdown() {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    if (seconds > 0) return systemClock.after(1000, () => setSeconds(seconds - 1));
  }, [seconds]);
  return [seconds, setSeconds] as const;
}

const signInFormSchema = onFirstUse(() =>
  z.object({
    email: z.string().trim().pipe(z.email()),
    password: z.string().min(1, 'password-required'),
  }),
);

type SignInForm = z.infer<typeof signInFormSchema>;
