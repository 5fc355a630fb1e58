import { useEffect, useState } from 'react';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { noteFailure } from '@/core/noteFailure';
import { ANONYMOUS_SCOPE, getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { useAuth } from '@/core/session/AuthProvider';
import type { PlatformSettings } from '@/core/settings/accountSettings';
import { useSettings } from '@/core/settings/SettingsProvider';

export type Announcement = NonNullable<PlatformSettings['announcement']>;

const KEY = 'dashboard-announcement-dismissed-id';

/**
 * The announcement. Null if it was dismissed since the start, or earlier with this account. `store` keeps a dismissal on
 * the device at once; `dismiss` takes the announcement away.
 */
export function useAnnouncement() {
  const database = useDatabase();
  const scope = useAuth().user?.id ?? ANONYMOUS_SCOPE;
  const { announcement, loading } = useSettings();
  const [dismissedId, setDismissedId] = useState<unknown>(null);
  const [stored, setStored] = useState<{ scope: string; id: unknown } | null>(null);

  useEffect(() => {
    let isCurrent = true;
    const keep = (id: unknown) => isCurrent && setStored({ id, scope });
    getLocalPreference(database, scope, KEY).then(keep, (error) => {
      noteFailure('announcement: read what was dismissed', error);
      keep(null);
    });
    return () => {
      isCurrent = false;
    };
  }, [database, scope]);

  const store = () => {
    if (!announcement) return;
    setLocalPreference(database, scope, KEY, announcement.id).catch((error) =>
      noteFailure('announcement: store what was dismissed', error),
    );
  };
  // Wait for the stored id. Otherwise a dismissed banner would appear for a moment.
  const isKnown = !loading && stored?.scope === scope;
  const isShown = isKnown && announcement && ![stored.id, dismissedId].includes(announcement.id);
  return {
    announcement: isShown ? announcement : null,
    dismiss: () => setDismissedId(announcement?.id),
    isKnown,
    store,
  };
}
