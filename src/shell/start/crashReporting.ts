import type { RuntimeConfig } from '@/core/resolveRuntimeConfig';
import { runtimeConfig } from '@/core/runtimeConfig';

const isCrashReportingEnabled = (appVariant: RuntimeConfig['appVariant']) => appVariant === 'production';

// Loaded on first use, since the beta build never reports crashes.
const loadReports = () => import('@/platform/crashReports');

export async function initializeCrashReporting(): Promise<void> {
  if (!isCrashReportingEnabled(runtimeConfig.appVariant)) return;
  const reports = await loadReports();
  await reports.enableCrashReports();
}

export async function recordCrash(error: unknown): Promise<void> {
  if (!isCrashReportingEnabled(runtimeConfig.appVariant)) return;
  const reports = await loadReports();
  await reports.enableCrashReports();
  reports.reportCrash(error instanceof Error ? error : new Error(String(error)));
}
