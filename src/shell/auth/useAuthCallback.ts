import { getInitialURL, useLinkingURL } from 'expo-linking';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { readLinkParam } from '@/core/links/readLinkParam';
import { completeAuthCallback } from '@/core/session/AuthProvider';
import { completeWebAuthSessionIfNeeded } from '@/core/session/webAuthSession';
import { useTranslation } from '@/locales/useTranslation';
import { usePageParams, type PageParams } from '@/navigation/usePageParams';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';

export type AuthCallbackOutcome = Awaited<ReturnType<typeof completeAuthCallback>>;

/** Completes the sign-in link that opened this page. Each link is completed once; `retry` completes it again. */
export function useAuthCallback(onCompleted: (outcome: AuthCallbackOutcome) => void) {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  const builtUrl = buildAuthCallbackUrl(usePageParams());
  const latestUrl = useLinkingURL();
  const [attempt, setAttempt] = useState(0);
  /** The link that failed. If the same link starts another run, the failure still shows. */
  const [failure, setFailure] = useState<{ url: string | null; attempt: number } | null>(null);
  const handled = useRef<string | null>(null);

  const mayReplaceAccount = (email: string) =>
    confirm({
      title: t('auth.otherAccountTitle'),
      description: t('auth.otherAccountDescription', { email }),
      confirmLabel: t('common.signIn'),
    });
  const complete = useEffectEvent(async () => {
    if (completeWebAuthSessionIfNeeded()) return;
    let url: string | null = null;
    try {
      url = builtUrl ?? latestUrl ?? (await getInitialURL());
      if (url === null) throw new Error('No link to complete');
      if (url === handled.current) return;
      handled.current = url;
      onCompleted(await completeAuthCallback(url, mayReplaceAccount));
    } catch {
      setFailure({ url, attempt });
    }
  });
  useEffect(() => void complete(), [attempt, builtUrl, latestUrl]);

  const shownUrl = builtUrl ?? latestUrl;
  return {
    hasFailed: failure?.attempt === attempt && (shownUrl === null || shownUrl === failure.url),
    retry: () => {
      handled.current = null;
      setAttempt(attempt + 1);
    },
  };
}

/** Only the query is read. No request goes to this host. */
const PLACEHOLDER = 'https://callback.invalid/';

/** Builds one address from the parameters of a sign-in link. Null if the link has no token, code or error. */
function buildAuthCallbackUrl(params: PageParams): string | null {
  const names = ['token_hash', 'type', 'code', 'error_description'];
  const present = names.flatMap((name): [string, string][] => {
    const value = readLinkParam(params[name]);
    return value === null ? [] : [[name, value]];
  });
  const hasProof = present.some(([name]) => name !== 'type');
  return hasProof ? `${PLACEHOLDER}?${new URLSearchParams(present)}` : null;
}
