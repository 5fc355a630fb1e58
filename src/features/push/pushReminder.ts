import { hasElapsed } from '@/core/clock';
import type { PushPermission } from './pushNative';

const REMINDER_PAUSE_MS = 30 * 24 * 60 * 60 * 1000;

/** Notifications are explained at most once in 30 days, and only while the phone would still ask. */
export function shouldExplainPushPermission(
  permission: PushPermission,
  remindedAt: number | null,
  now = Date.now(),
): boolean {
  return permission === 'undetermined' && (remindedAt === null || hasElapsed(REMINDER_PAUSE_MS, remindedAt, now));
}
