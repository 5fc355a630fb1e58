import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

/** The headphone commands that can make a clip instead of changing the track. */
export const clipShortcuts = ['off', 'next', 'previous'] as const;

export type ClipCaptureSettings = z.infer<typeof storedSettings>;

export const DEFAULT_CLIP_CAPTURE_SETTINGS: ClipCaptureSettings = {
  shortcut: 'off',
  sounds: true,
  liveActivity: true,
  carPreviousClip: false,
};

const storedSettings = onFirstUse(() =>
  z
    .object({
      shortcut: z.enum(clipShortcuts),
      /** A short tone tells whether a clip was saved. */
      sounds: z.boolean(),
      // Added later: settings that were stored before don't have these fields.
      liveActivity: z.unknown().optional(),
      carPreviousClip: z.unknown().optional(),
    })
    .transform(({ carPreviousClip, liveActivity, ...others }) => ({
      ...others,
      /** Offers clips on the lock screen while an online episode is loaded. */
      liveActivity: liveActivity !== false,
      /** The car's previous-track button makes a clip. */
      carPreviousClip: carPreviousClip === true,
    })),
);

export const parseClipCaptureSettings = (stored: unknown): ClipCaptureSettings =>
  (stored !== null && storedSettings.safeParse(stored).data) || DEFAULT_CLIP_CAPTURE_SETTINGS;
