import { useNetworkState, type NetworkState } from 'expo-network';
import type { TFunction } from 'i18next';
import { appConfiguration, getAppBuildNumber, getDiagnosticPlatformLabel } from '@/core/appVersion';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import { getApiHost, type DiagnosticsRow } from './diagnosticsReport';

/** What the support needs to know about this build, its connection and its account. */
export function useDiagnostics(cachedQueries: number): DiagnosticsRow[] {
  const { t } = useTranslation();
  const { session, user } = useAuth();
  const network = useNetworkState();
  const downloads = useOfflineSelector(({ episodes }) => episodes.length);
  const notAvailable = t('diagnostics.notAvailable');
  const expiry = session?.expires_at;
  const build = getAppBuildNumber(appConfiguration);
  return [
    { label: t('diagnostics.app'), value: (appConfiguration.version ?? notAvailable) + (build && ` (${build})`) },
    { label: t('diagnostics.environment'), value: t(`diagnostics.variants.${runtimeConfig.appVariant}`) },
    { label: t('diagnostics.apiHost'), value: getApiHost(runtimeConfig.apiUrl) },
    { label: t('diagnostics.scheme'), value: [appConfiguration.scheme ?? []].flat().join(', ') || notAvailable },
    { label: t('diagnostics.platform'), value: getDiagnosticPlatformLabel() },
    { label: t('diagnostics.network'), value: describeNetwork(network, t) },
    { label: t('diagnostics.account'), value: user?.id ?? t('diagnostics.signedOut') },
    {
      label: t('diagnostics.sessionExpiry'),
      value: expiry === undefined ? notAvailable : new Date(expiry * 1000).toISOString(),
    },
    { label: t('diagnostics.downloads'), value: String(downloads) },
    { label: t('diagnostics.cachedQueries'), value: String(cachedQueries) },
  ];
}

function describeNetwork({ isConnected, type }: NetworkState, t: TFunction): string {
  if (isConnected === undefined) return t('diagnostics.unknown');
  return isConnected ? `${t('diagnostics.online')} · ${type}` : t('diagnostics.offline');
}
