/** Every key of the preference store, in one list so that no two owners take the same. */

/** Values of the device, whoever is signed in. */
export type DevicePreferenceKey =
  | 'interface.language'
  | 'appearance.theme'
  | 'reading.contentFontSize'
  | 'reading.episodeLayout'
  | 'reading.episodeTabLayout'
  | 'reading.episodeTabLayoutTipDismissed'
  | 'reading.mindmapView'
  | 'playback.episodeRate'
  | 'playback.clipReviewRate'
  | 'playback.youtubeRate'
  | 'clips.capture'
  | 'search.recentQueries'
  | 'library.episodeFilters'
  | 'export.episodeFileOptions'
  | 'export.episodeServiceOptions'
  | 'push.remindedAt'
  | 'network.legacy-cookies-cleared'
  | 'appUpdate.android.snooze'
  | TranscriptPositionKey;

/** Values of one account. */
export type AccountPreferenceKey =
  | 'translation.translationOnly'
  | 'episode-queue-v1'
  | 'episode-queue-sync'
  | 'playback-owner'
  | 'playback.places'
  | 'dashboard-announcement-dismissed-id'
  | TranscriptPositionKey;

/** Where reading stopped, of an episode or of its downloaded copy: the account's, or the device's when signed out. */
export type TranscriptPositionKey = `transcript.position.${string}`;

export type PreferenceKey = DevicePreferenceKey | AccountPreferenceKey;
