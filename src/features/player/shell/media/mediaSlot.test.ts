/*
 * Feeds real results of getExpandedPlayer into estimateMediaSlot, so both must agree on frame,
 * layout and header heights.
 */
import type { PlaybackMediaType } from '@/playback/playbackItem';
import { getExpandedPlayer } from '../expandedPlayer';
import { estimateMediaSlot } from './mediaSlot';

const insets = { top: 24, right: 0, bottom: 24, left: 0 };
const phone = { window: { width: 390, height: 844 }, windowClass: 'compact' } as const;
const tablet = { window: { width: 1100, height: 800 }, windowClass: 'expanded' } as const;

const estimate = (device: typeof phone | typeof tablet, mediaType: PlaybackMediaType) => {
  const player = getExpandedPlayer({ ...device, insets, mediaType, contentHeight: null, dock: null });
  return estimateMediaSlot(player, { mediaType, offline: false, transcribed: true }, insets.top);
};

// On the phone the cover is centred, (390 - 340) / 2 = 25, below the inset and header. A video
// instead keeps a margin of 24 on both sides, leaving 342. The card starts at 44, without the
// inset.
test('a cover flies to about where the player will show it, before that has been measured', () => {
  expect(estimate(phone, 'audio')).toEqual({ x: 25, y: 104, width: 340, height: 340 });
  expect(estimate(phone, 'youtube')).toMatchObject({ x: 24, width: 342 });
  expect(estimate(tablet, 'audio')).toMatchObject({ y: 44, width: 340 });
});
