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
 * The service's announcement. Null if there is none, or if it was dismissed since the start or earlier with this
 * account. Undefined until the service and the device have answered.
 */
export function useAnnouncement(): {
  latest: Announcement | null | undefined;
  dismiss: (id: Announcement['id']) => void;
} {
  const database = useDatabase();
  const scope = useAuth().user?.id ?? ANONYMOUS_SCOPE;
  const { announcement, synced } = useSettings();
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

  const dismiss = (id: Announcement['id']) => {
    setDismissedId(id);
    setLocalPreference(database, scope, KEY, id).catch((error) =>
      noteFailure('announcement: store what was dismissed', error),
    );
  };
  const isKnown = synced && stored?.scope === scope;
  const isDismissed = announcement !== null && [stored?.id, dismissedId].includes(announcement.id);
  return { latest: isKnown ? (isDismissed ? null : announcement) : undefined, dismiss };
}
