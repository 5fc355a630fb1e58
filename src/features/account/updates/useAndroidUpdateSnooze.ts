import { useState } from 'react';
import { z } from 'zod';
import { hasElapsed } from '@/core/clock';
import { onFirstUse } from '@/core/onFirstUse';
import { createDevicePreference } from '@/core/preferences/devicePreference';

const ANDROID_UPDATE_SNOOZE_MS = 7 * 86_400_000;

/** The build that the listener has put off, and when. */
type AndroidUpdateSnooze = { at: number; build: string };

const storedSnooze = onFirstUse(() => z.object({ at: z.number(), build: z.string() }));
const useStoredSnooze = createDevicePreference<AndroidUpdateSnooze>('appUpdate.android.snooze', storedSnooze, {
  at: 0,
  build: '',
});

/**
 * The build that isn't offered for now; undefined until the stored one is read. A build that was put off in this run
 * stays so until the next start, however long that takes.
 */
export function useAndroidUpdateSnooze() {
  const [startedAt] = useState(Date.now);
  const [snooze, change] = useStoredSnooze();
  const isOver = snooze !== null && hasElapsed(ANDROID_UPDATE_SNOOZE_MS, snooze.at, startedAt);
  return {
    snoozedBuild: isOver ? null : snooze?.build,
    putOff: (build: string) => change(() => ({ at: Date.now(), build })),
  };
}
