/*
 * Connects one shared clip with the app's player, which may be playing something else. The
 * player's state is therefore passed on only while its current item has this clip's id. A press
 * starts or toggles the clip, and losing focus pauses it.
 */
import { useCallback } from 'react';
import { useFocusEffect } from 'expo-router';
import { useClipLook } from '@/features/player/controls/usePlaybackLook';
import { useTranslation } from '@/locales/useTranslation';
import type { PlaybackItem } from '@/playback/playbackItem';
import { PlayerValuesContext, usePlayerCommands, usePlayerSelector } from '@/playback/player/usePlayer';
import { useAct } from '@/ui/tasks/useAct';

export type SharedClipPlayback = ReturnType<typeof useSharedClipPlayback>;

/**
 * Plays a shared clip on its own page. No other control of the app belongs to it, so it pauses as soon as the page is
 * left.
 */
export function useSharedClipPlayback(item: PlaybackItem | null) {
  const { t } = useTranslation();
  const { act } = useAct();
  const { playItem, toggle } = usePlayerCommands();
  const itemId = item?.id;
  // Without the first check, a missing item and an empty player would match, as both ids are
  // undefined.
  const isCurrent = usePlayerSelector(({ current }) => itemId !== undefined && current?.id === itemId);
  const isLoading = usePlayerSelector(({ status }) => status.loading);
  const isPlaying = usePlayerSelector(({ status }) => status.playing);
  const hasFailed = usePlayerSelector(({ status }) => status.error !== null);
  const look = useClipLook({ loading: isCurrent && isLoading, playing: isCurrent && isPlaying });

  const player = PlayerValuesContext.useValue();
  useFocusEffect(
    useCallback(
      () => () => {
        // Read at the moment of leaving, so that something else started meanwhile isn't paused.
        const value = player?.readValue();
        if (value && value.current?.id === itemId) value.pause();
      },
      [itemId, player],
    ),
  );

  // Null without an item. Only a first start goes through `act`, which has a message for its
  // failure.
  const press =
    item && (() => (isCurrent ? toggle() : act('play', () => playItem(item), { title: t('clips.notReady') })));
  return { hasFailed: isCurrent && hasFailed, isCurrent, item, look, press };
}
