import { memo, useRef } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { effectivePlaybackRate, playbackRateMax, stepPlaybackRate } from '@/playback/playbackRates';
import { PlayerValuesContext, usePlayerSelector } from '@/playback/player/usePlayer';
import { useKeyboardShortcuts } from '@/ui/keyboard/KeyboardShortcutsProvider';
import type { KeyboardShortcut } from '@/ui/keyboard/keyboardShortcutRegistry';
import { useCreateCurrentClip } from '../content/useCreateCurrentClip';
import { skips } from '../skips';
import { getKeyboardSeek, type KeyboardSeek } from './keyboardSeek';

const SHIFTED = { modifiers: ['shift'] };

/** Gives a hardware keyboard the buttons of the player, on every screen. */
export const PlaybackKeyboardShortcuts = memo(function PlaybackKeyboardShortcuts() {
  const { t } = useTranslation();
  const current = usePlayerSelector((player) => player.current);
  const toggle = usePlayerSelector((player) => player.toggle);
  const readPlayer = PlayerValuesContext.useValue()?.readValue;
  const { canCreate, createCurrentClip } = useCreateCurrentClip();
  const lastSeek = useRef<KeyboardSeek | null>(null);

  const seek = (step: number) => {
    const player = readPlayer?.();
    if (!player?.current) return;
    const item = { ...player.status, itemId: player.current.id };
    const next = getKeyboardSeek(lastSeek.current, step, item, Date.now());
    if (!next) return;
    lastSeek.current = next;
    player.seekTo(next.target).catch(() => {}); // the player's status shows a failure
  };
  const stepRate = (steps: number) => {
    const player = readPlayer?.();
    if (!player) return;
    const mediaType = player.current?.mediaType;
    const next = stepPlaybackRate(player.rate, steps, playbackRateMax(mediaType));
    if (next !== effectivePlaybackRate(player.rate, mediaType)) player.setRate(next);
  };

  const createClip: KeyboardShortcut = {
    id: 'playback.createClip',
    input: 'c',
    ...SHIFTED,
    title: t('keyboard.createClip'),
    onPress: () => {
      createCurrentClip().catch(() => {}); // the button's label shows a failure
    },
  };
  const shortcuts: KeyboardShortcut[] = [
    { id: 'playback.toggle', input: 'k', title: t('keyboard.playPause'), onPress: toggle },
    { id: 'playback.rewind', input: 'j', title: t(skips.back.label), onPress: () => seek(skips.back.step) },
    { id: 'playback.forward', input: 'l', title: t(skips.forward.label), onPress: () => seek(skips.forward.step) },
    { ...SHIFTED, id: 'playback.slower', input: ',', title: t('keyboard.slower'), onPress: () => stepRate(-1) },
    { ...SHIFTED, id: 'playback.faster', input: '.', title: t('keyboard.faster'), onPress: () => stepRate(1) },
    ...(current?.owner === 'episode' && canCreate ? [createClip] : []),
  ];
  useKeyboardShortcuts(shortcuts, current !== null);
  return null;
});
