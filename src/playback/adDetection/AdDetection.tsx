import { useEffect, useState, useSyncExternalStore } from 'react';
import { createPlaybackAudioCache } from '../cache/playbackAudioCache';
import { createDetectionCache } from '../cache/waitForPlaybackCache';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { PlayerState } from '../player/playerState';
import { useDAIAlignment } from '../waveform/useDAIAlignment';
import { getPlayingDuration, isDetectionAhead, isDetectionBlocked, isDetectionEnabled } from './detectionGate';
import { followStreamVersions } from './streamVersions';

/** Runs ad detection for the playing episode and gives the result to the player. Renders nothing. */
export function AdDetection({ player, host }: { player: Player; host: PlayerHost }) {
  const [cache] = useState(() => createDetectionCache(createPlaybackAudioCache(host.sonivexAudio)));
  useEffect(() => followStreamVersions(player, host), [player, host]);

  const episodeId = usePlayerState(player, ({ current }) => current?.episodeId ?? null);
  const isAhead = usePlayerState(player, isDetectionAhead);
  const isBlocked = usePlayerState(player, isDetectionBlocked);
  const { alignment: daiAlignment, status } = useDAIAlignment({
    blocked: isBlocked,
    cache,
    duration: usePlayerState(player, getPlayingDuration),
    enabled: usePlayerState(player, isDetectionEnabled),
    episodeId,
    session: usePlayerState(player, ({ cacheSession }) => cacheSession),
  });

  const daiStatus = isBlocked ? 'unavailable' : isAhead ? 'detecting' : status;
  useEffect(() => {
    player.change('ad-detection', { daiAlignment, daiStatus });
  }, [player, daiAlignment, daiStatus]);
  return null;
}

/** Renders only when the selected value changes, not with every tick of the player. */
function usePlayerState<Value>(player: Player, select: (state: PlayerState) => Value): Value {
  const read = () => select(player.state);
  return useSyncExternalStore(player.subscribe, read, read);
}
