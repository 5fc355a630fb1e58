/*
 * Hands errors to Crashlytics through the default Firebase app, which both functions look up anew
 * at each call.
 */
import { getApp } from '@react-native-firebase/app';
import { getCrashlytics, recordError, setCrashlyticsCollectionEnabled } from '@react-native-firebase/crashlytics';

export async function enableCrashReports(): Promise<void> {
  await setCrashlyticsCollectionEnabled(getCrashlytics(getApp()), true);
}

export function reportCrash(error: Error): void {
  recordError(getCrashlytics(getApp()), error);
}
