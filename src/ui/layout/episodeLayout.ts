import { asLength } from './length';
import { getWindowClass } from './windowClass';

/** "transcript" and "video" put that beside the episode's main column. */
export type EpisodeLayout = 'normal' | 'transcript' | 'video';

/** From this window width on the transcript takes longer paragraphs. */
export const WIDE_TRANSCRIPT_MIN_WIDTH = 700;
const EPISODE_SPLIT_MIN_WIDTH = 880;
/** Widest main column beside a panel: reading width and its paddings. */
const EPISODE_SPLIT_CONTENT_MAX_WIDTH = 752;
const SPLIT_RATIO = 0.55;

export function episodeLayoutSwitchAvailable(windowWidth: number, contentWidth = windowWidth): boolean {
  return getWindowClass(windowWidth) === 'expanded' && contentWidth >= EPISODE_SPLIT_MIN_WIDTH;
}

export function getEffectiveEpisodeLayout(
  chosen: EpisodeLayout,
  windowWidth: number,
  contentWidth = windowWidth,
): EpisodeLayout {
  return episodeLayoutSwitchAvailable(windowWidth, contentWidth) ? chosen : 'normal';
}

export function getEpisodeContentWidth(layout: EpisodeLayout, width: number): number {
  const available = asLength(width);
  if (layout === 'normal') return available;
  return Math.min(EPISODE_SPLIT_CONTENT_MAX_WIDTH, Math.round(available * SPLIT_RATIO));
}

/** The frame right of the main column. */
export function getEpisodeSidePanelFrame(layout: EpisodeLayout, width: number, span: { top: number; bottom: number }) {
  if (layout === 'normal') return null;
  const x = getEpisodeContentWidth(layout, width);
  return {
    x,
    y: span.top,
    width: Math.max(0, asLength(width) - x),
    height: Math.max(0, span.bottom - span.top),
  };
}
