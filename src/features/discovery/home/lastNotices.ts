import { announcement } from '@/core/client/records/account';
import { nullable, number, record, textId, type Shaped } from '@/core/client/shapes';
import { createDevicePreference } from '@/core/preferences/devicePreference';

const lastNotices = record({
  /** The user whose notices they are. Null if nobody was signed in. */
  account: nullable(textId),
  announcement: nullable(announcement),
  /** How many automatic exports need the listener. */
  attentionCount: number,
});

export const NO_NOTICES: Shaped<typeof lastNotices> = { account: null, announcement: null, attentionCount: 0 };

/** What the notices of Home said last. Home begins with them, so that later replies don't move it. */
export const useLastNotices = createDevicePreference(
  'home.notices',
  { safeParse: (stored) => ({ data: lastNotices(stored) }) },
  NO_NOTICES,
);
