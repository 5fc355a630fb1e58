/** All keys of the preference store. They stand in one list, so that no key is used twice. */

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
  | 'home.notices'
  | 'library.episodeFilters'
  | 'export.episodeFileOptions'
  | 'export.episodeServiceOptions'
  | 'push.remindedAt'
  | 'network.legacy-cookies-cleared'
  | 'appUpdate.android.snooze'
  | TranscriptPositionKey;

/** Values of one account. */
type AccountPreferenceKey =
  | 'translation.translationOnly'
  | 'settings.firstPage'
  | 'episode-queue-v1'
  | 'episode-queue-sync'
  | 'playback-owner'
  | 'playback.places'
  | 'dashboard-announcement-dismissed-id'
  | TranscriptPositionKey;

/**
 * The place where the listener stopped reading an episode or its download. Stored for the account, or for the device
 * while nobody is signed in.
 */
type TranscriptPositionKey = `transcript.position.${string}`;

export type PreferenceKey = DevicePreferenceKey | AccountPreferenceKey;
