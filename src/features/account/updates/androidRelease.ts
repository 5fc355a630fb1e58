import { queryOptions } from '@tanstack/react-query';
import { z } from 'zod';
import { getAppBuildNumber, type AppConfiguration } from '@/core/appVersion';
import { apiClient } from '@/core/client/apiClient';
import { ApiError } from '@/core/client/apiError';
import type { AndroidRelease } from '@/core/client/records/account';
import { onFirstUse } from '@/core/onFirstUse';
import type { RuntimeConfig } from '@/core/resolveRuntimeConfig';

export type AndroidUpdateChannel = NonNullable<RuntimeConfig['androidUpdateChannel']>;
export type InstalledRelease = Pick<AndroidRelease, 'build' | 'version'>;

const ONE_DAY_MS = 86_400_000;

/** Null for builds that a store updates, and for test builds. */
export const getAndroidUpdateChannel = ({
  androidDistribution,
  androidUpdateChannel,
  appVariant,
}: Pick<RuntimeConfig, 'androidDistribution' | 'androidUpdateChannel' | 'appVariant'>): AndroidUpdateChannel | null =>
  appVariant === 'production' && androidDistribution === 'website' ? androidUpdateChannel : null;

export const getInstalledRelease = (configuration: AppConfiguration): InstalledRelease => ({
  build: getAppBuildNumber(configuration),
  version: configuration.version ?? '',
});

/** The newest package of the channel, or null. Asked once a day. */
export const getAndroidReleaseQuery = (channel: AndroidUpdateChannel) =>
  queryOptions({
    queryKey: ['android-update', channel],
    queryFn: () => fetchAndroidRelease(channel),
    gcTime: Infinity,
    refetchOnWindowFocus: true,
    retry: false,
    staleTime: ONE_DAY_MS,
  });

/**
 * The notice shows after each start. If an unexpected reply crashed it, nobody could install the version that mends it.
 */
const androidRelease = onFirstUse(() =>
  z.object({
    build: z.coerce.string(),
    changelog: z.string().catch(''),
    downloadUrl: z.string(),
    version: z.coerce.string(),
  }),
);

async function fetchAndroidRelease(channel: AndroidUpdateChannel): Promise<AndroidRelease | null> {
  try {
    const { data } = await apiClient.GET('/api/no-auth/version/apk', { params: { query: { channel } } });
    return data && androidRelease.parse(data);
  } catch (error) {
    if (error instanceof ApiError && error.status === 404) return null;
    throw error;
  }
}

/** The phone refuses a package whose build number is not higher, so the version alone does not decide. */
export function isAndroidUpdateAvailable(release: InstalledRelease, installed: InstalledRelease): boolean {
  const [build, installedBuild] = [readBuild(release.build), readBuild(installed.build)];
  const [version, installedVersion] = [readVersion(release.version), readVersion(installed.version)];
  if (!build || !installedBuild || !version || !installedVersion || build <= installedBuild) return false;
  const difference = version.map((part, index) => part - installedVersion[index]!).find((part) => part !== 0);
  return (difference ?? 0) >= 0;
}

function readBuild(text: string): number | null {
  const build = readNumber(text.trim());
  return build === 0 ? null : build;
}

function readVersion(text: string): number[] | null {
  const parts = text.trim().split('.').map(readNumber);
  return parts.length === 3 && parts.every((part) => part !== null) ? parts : null;
}

function readNumber(digits: string): number | null {
  const number = /^\d+$/.test(digits) ? Number(digits) : NaN;
  return Number.isSafeInteger(number) ? number : null;
}
