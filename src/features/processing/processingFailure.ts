import type { TFunction } from 'i18next';
import type { RefusalError } from '@/core/client/refusal';
import { isRecord } from '@/core/content/readProperty';

/** When a refused listener may ask again: the result itself, or its `expireAt`. */
export function readRateLimitExpireAt(result: unknown): number | null {
  const time = isRecord(result) ? result.expireAt : result;
  return isPositive(time) ? time : null;
}

const isPositive = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value) && value > 0;

/** Smaller numbers are seconds since 1970, larger ones milliseconds. */
const FIRST_MILLISECONDS = 1e12;

export function formatRateLimitTime(value: unknown, locale: string): string | null {
  if (!isPositive(value)) return null;
  const time = new Date(value < FIRST_MILLISECONDS ? value * 1000 : value);
  if (Number.isNaN(time.getTime())) return null;
  try {
    return time.toLocaleTimeString(locale, { hour: '2-digit', minute: '2-digit' });
  } catch {
    return time.toLocaleTimeString();
  }
}

/** Why the service started no processing, for the reasons that it names; null for any other. */
export function describeProcessingRefusal(
  { code, result }: Pick<RefusalError, 'code' | 'result'>,
  locale: string,
  t: TFunction,
): string | null {
  switch (code) {
    case 'private':
      return t('episode.processingPrivateDenied');
    case 'processing-rate-limited': {
      const time = formatRateLimitTime(readRateLimitExpireAt(result), locale);
      return time ? t('episode.processingRateLimitedUntil', { time }) : t('episode.processingRateLimited');
    }
    case 'processing-limit-unavailable':
      return t('episode.processingLimitUnavailable');
    default:
      return null;
  }
}
