import { mix, partOf, type Rect } from '../morph';

/** The middle of the row's cover. A hidden video waits behind it. */
const HIDDEN = { width: 44, centerX: 28, centerY: 29, radius: 10 };
const RADIUS = 14;

type YoutubeState = {
  /** 0 is the row, 1 the full player. */
  progress: number;
  /** How much of the mini video shows, 0 to 1. */
  reveal: number;
  rowWidth: number;
  /** Where the full player shows the video. */
  slot: Rect;
};

/** Where a video laid out at the slot's size stands, and by how much it is scaled about its middle. */
export function getYoutubePlace({ progress, reveal, rowWidth, slot }: YoutubeState) {
  'worklet';
  const width = mix(reveal, HIDDEN.width, rowWidth);
  const collapsedScale = slot.width > 0 ? width / slot.width : 1;
  const scale = mix(progress, collapsedScale, 1);
  const centerX = mix(reveal, HIDDEN.centerX, rowWidth / 2);
  const centerY = mix(reveal, HIDDEN.centerY, (rowWidth * 9) / 32);
  return {
    x: mix(progress, centerX - slot.width / 2, slot.x),
    y: mix(progress, centerY - slot.height / 2, slot.y),
    scale,
    opacity: mix(reveal, partOf(progress, 0, 0.2), 1),
    // Divided by the scale, so that the corners keep their size on the screen.
    topRadius: mix(progress, mix(reveal, HIDDEN.radius, RADIUS), RADIUS) / scale,
    bottomRadius: (RADIUS * progress) / scale,
  };
}
