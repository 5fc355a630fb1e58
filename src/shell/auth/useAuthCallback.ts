import { getInitialURL, useLinkingURL } from 'expo-linking';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { completeAuthCallback } from '@/core/session/AuthProvider';
import { completeWebAuthSessionIfNeeded } from '@/core/session/webAuthSession';
import { usePageParams } from '@/navigation/usePageParams';
import { buildAuthCallbackUrl } from './authCallbackUrl';

type Outcome = Awaited<ReturnType<typeof completeAuthCallback>>;

/** Completes the sign-in link that opened this page. Each link is completed once; `retry` completes it again. */
export function useAuthCallback(onCompleted: (outcome: Outcome) => void) {
  const builtUrl = buildAuthCallbackUrl(usePageParams());
  const latestUrl = useLinkingURL();
  const [attempt, setAttempt] = useState(0);
  /** The link that failed. If the same link starts another run, the failure still shows. */
  const [failure, setFailure] = useState<{ url: string | null; attempt: number } | null>(null);
  const handled = useRef<string | null>(null);

  const complete = useEffectEvent(async () => {
    if (completeWebAuthSessionIfNeeded()) return;
    let url: string | null = null;
    try {
      url = builtUrl ?? latestUrl ?? (await getInitialURL());
      if (url === null) throw new Error('No link to complete');
      if (url === handled.current) return;
      handled.current = url;
      onCompleted(await completeAuthCallback(url));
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
