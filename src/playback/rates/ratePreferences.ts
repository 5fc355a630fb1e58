import type { SQLiteDatabase } from 'expo-sqlite';
import { DEVICE_SCOPE, getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { noteFailure } from '@/core/noteFailure';
import type { PlaybackItem } from '../playbackItem';
import { normalizePlaybackRate, type PlaybackRateKind, type RatePreferences } from '../playbackRates';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';

const PLAYBACK_RATE_KEYS = {
  audio: 'playback.episodeRate',
  clip: 'playback.clipReviewRate',
  youtube: 'playback.youtubeRate',
} as const satisfies Record<PlaybackRateKind, string>;

export function getPlaybackRateKind({ mediaType, owner }: Pick<PlaybackItem, 'mediaType' | 'owner'>): PlaybackRateKind {
  if (owner === 'clip') return 'clip';
  return mediaType === 'youtube' ? 'youtube' : 'audio';
}

export function getEpisodeRate(preferences: RatePreferences, item: Pick<PlaybackItem, 'mediaType'>): number {
  return (item.mediaType === 'youtube' ? preferences.youtube : null) ?? preferences.audio ?? 1;
}

export function getClipReviewRate(preferences: RatePreferences): number {
  return preferences.clip ?? preferences.audio ?? 1;
}

export async function loadPlaybackRates(database: SQLiteDatabase): Promise<RatePreferences> {
  const read = async (kind: PlaybackRateKind) => {
    const stored = await getLocalPreference(database, DEVICE_SCOPE, PLAYBACK_RATE_KEYS[kind]);
    return typeof stored === 'number' ? normalizePlaybackRate(stored) : null;
  };
  const [audio, clip, youtube] = await Promise.all([read('audio'), read('clip'), read('youtube')]);
  return { audio, clip, youtube };
}

const savePlaybackRatePreference = (database: SQLiteDatabase, kind: PlaybackRateKind, rate: number) =>
  setLocalPreference(database, DEVICE_SCOPE, PLAYBACK_RATE_KEYS[kind], rate);

export type RatePreferenceControl = ReturnType<typeof createRatePreferences>;

/** Keeps the chosen speeds in the player's state and on the device. */
export function createRatePreferences(player: Player, { database }: Pick<PlayerHost, 'database'>) {
  const saveRatePreference = (kind: PlaybackRateKind, rate: number) => {
    const { ratePreferences } = player.state;
    if (ratePreferences[kind] === rate) return;
    player.change('rate', { ratePreferences: { ...ratePreferences, [kind]: rate } });
    savePlaybackRatePreference(database, kind, rate).catch((error) => noteFailure('speed: store', error));
  };

  /** A speed that was chosen before the stored ones were read is kept. */
  const mergeRatePreferences = (loaded: RatePreferences) => {
    const { audio, clip, youtube } = player.state.ratePreferences;
    player.change('rate', {
      ratePreferences: {
        audio: audio ?? loaded.audio,
        clip: clip ?? loaded.clip,
        youtube: youtube ?? loaded.youtube,
      },
    });
  };

  /** If there is no preference yet, the speed of the restored session becomes it. */
  const seedRatePreference = (item: Pick<PlaybackItem, 'mediaType' | 'owner'>, rate: number) => {
    const kind = getPlaybackRateKind(item);
    const { audio, youtube } = player.state.ratePreferences;
    if (kind !== 'clip' && audio === null && youtube === null) saveRatePreference('audio', rate);
    if (player.state.ratePreferences[kind] === null) saveRatePreference(kind, rate);
  };

  return {
    saveRatePreference,
    mergeRatePreferences,
    seedRatePreference,
    start() {
      let isStopped = false;
      loadPlaybackRates(database).then(
        (loaded) => {
          if (isStopped) return;
          mergeRatePreferences(loaded);
          if (!player.state.current) player.change('rate', { rate: player.state.ratePreferences.audio ?? 1 });
        },
        () => {}, // normal speed, until the listener chooses
      );
      return () => {
        isStopped = true;
      };
    },
  };
}
