/*
 * Holds the keep-awake lock while the setting is on, something plays and the app is in front, and
 * gives it up once one of these ends.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { useSettings } from '@/core/settings/SettingsProvider';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { activateKeepAwakeAsync, deactivateKeepAwake } from '@/platform/keepAwake';
import type { Player } from './Player';

const TAG = 'sonivex-playback';

/** If the listener has chosen it, keeps the screen on while something plays. Renders nothing. */
export function KeepAwake({ player }: { player: Player }) {
  const { keepAwake } = useSettings();
  // The snapshot is a boolean, so a tick of the playback time alone doesn't render this component.
  const isPlaying = useSyncExternalStore(player.subscribe, () => player.state.status.playing);
  const isInFront = useSyncExternalStore(subscribeAppState, () => getAppState() === 'active');
  const isOn = keepAwake && isPlaying && isInFront;

  useEffect(() => {
    if (!isOn) return;
    activateKeepAwakeAsync(TAG).catch(() => {});
    // Runs when `isOn` turns false and on unmount.
    return () => {
      deactivateKeepAwake(TAG).catch(() => {});
    };
  }, [isOn]);
  return null;
}
