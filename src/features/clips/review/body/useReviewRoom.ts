import { useWindowDimensions } from 'react-native';

/** A lower window has no room for two rows of buttons: a phone in landscape, or a part of a divided screen. */
const LOW_HEIGHT = 560;
const ROOMY_HEIGHT = 700;

/** Everything but the clip's text must fit into the window. So only that text follows the largest font sizes. */
export function useReviewRoom() {
  const { height } = useWindowDimensions();
  return { isLow: height < LOW_HEIGHT, largestFontScale: height < ROOMY_HEIGHT ? 1.3 : 1.5 };
}
