/*
 * Draws the scissors and a round badge in one colour, on a grid of 24 by 24 units. The first mask
 * removes a disc of radius 7.5 from the scissors' lines, and the second lets a filled rectangle
 * show only as a disc of radius 6 with the hourglass cut out. The difference leaves a clear gap of
 * 1.5 units around the badge, whatever the background.
 */
import Svg, { Circle, Defs, G, Mask, Path, Rect } from 'react-native-svg';
import { useDrawingId } from '@/ui/drawing/useDrawingId';

/** Scissors with an hourglass: the clip will wait until the episode has been processed. */
export function ClipNeedsProcessingIcon({ color = '#000000', size = 24 }: { color?: string; size?: number }) {
  // Both masks and both `url(#…)` references are built from this id and must change together.
  const id = useDrawingId('clip-needs-processing');
  return (
    <Svg aria-hidden fill="none" height={size} viewBox="0 0 24 24" width={size}>
      <Defs>
        <Mask height="24" id={`beside-${id}`} maskUnits="userSpaceOnUse" width="24" x="0" y="0">
          <Rect fill="#ffffff" height="24" width="24" />
          <Circle cx="17.5" cy="17.5" fill="#000000" r="7.5" />
        </Mask>
        <Mask height="24" id={`badge-${id}`} maskUnits="userSpaceOnUse" width="24" x="0" y="0">
          <Circle cx="17.5" cy="17.5" fill="#ffffff" r="6" />
          <Path
            d="M15.5 14.5h4M15.5 20.5h4M16 14.5c0 2 3 2.4 3 3s-3 1-3 3M19 14.5c0 2-3 2.4-3 3s3 1 3 3"
            stroke="#000000"
            strokeLinecap="round"
            strokeLinejoin="round"
            strokeWidth="1.2"
          />
        </Mask>
      </Defs>
      <G mask={`url(#beside-${id})`} stroke={color} strokeLinecap="round" strokeLinejoin="round" strokeWidth="2">
        <Circle cx="6" cy="6" r="3" />
        <Path d="M8.12 8.12 12 12" />
        <Path d="M20 4 8.12 15.88" />
        <Circle cx="6" cy="18" r="3" />
        <Path d="M14.8 14.8 20 20" />
      </G>
      <Rect fill={color} height="24" mask={`url(#badge-${id})`} width="24" />
    </Svg>
  );
}
