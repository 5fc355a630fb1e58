import { createContext, useCallback, useContext, useMemo, useState, type ReactNode } from 'react';
import { appConfiguration } from '@/core/appVersion';
import { queryClient } from '@/core/client/queryClient';
import type { AndroidRelease } from '@/core/client/records/account';
import { runtimeConfig } from '@/core/runtimeConfig';
import { AfterFirstScreen } from '@/ui/rendering/AfterFirstScreen';
import {
  getAndroidReleaseQuery,
  getAndroidUpdateChannel,
  getInstalledRelease,
  isAndroidUpdateAvailable,
  type AndroidUpdateChannel,
  type InstalledRelease,
} from './androidRelease';
import { AndroidUpdateNotice } from './AndroidUpdateNotice';

export type AndroidUpdateCheckResult = 'latest' | 'available' | 'failed';

type AndroidUpdateValue = {
  /** Null in a build that does not look for updates itself. */
  channel: AndroidUpdateChannel | null;
  /** Asks the service now. An update shows itself, even if it was put off. */
  checkNow: () => Promise<AndroidUpdateCheckResult>;
};

const AndroidUpdateContext = createContext<AndroidUpdateValue>({ channel: null, checkNow: async () => 'latest' });
export const useAndroidUpdate = () => useContext(AndroidUpdateContext);

type AndroidUpdateProviderProps = {
  children: ReactNode;
  channel?: AndroidUpdateChannel | null;
  installed?: InstalledRelease;
};

/** Tells of new versions in builds that no store updates. */
export function AndroidUpdateProvider({
  children,
  channel = getAndroidUpdateChannel(runtimeConfig),
  installed = getInstalledRelease(appConfiguration),
}: AndroidUpdateProviderProps) {
  const [current] = useState(installed);
  const [found, setFound] = useState<AndroidRelease | null>(null);

  const checkNow = useCallback(async (): Promise<AndroidUpdateCheckResult> => {
    if (channel === null) return 'latest';
    try {
      const release = await queryClient.fetchQuery({ ...getAndroidReleaseQuery(channel), staleTime: 0 });
      if (!release || !isAndroidUpdateAvailable(release, current)) return 'latest';
      setFound(release);
      return 'available';
    } catch {
      return 'failed';
    }
  }, [channel, current]);

  const value = useMemo(() => ({ channel, checkNow }), [channel, checkNow]);
  return (
    <AndroidUpdateContext value={value}>
      {children}
      {channel !== null && (
        <AfterFirstScreen>
          <AndroidUpdateNotice channel={channel} found={found} installed={current} onPutOff={() => setFound(null)} />
        </AfterFirstScreen>
      )}
    </AndroidUpdateContext>
  );
}
