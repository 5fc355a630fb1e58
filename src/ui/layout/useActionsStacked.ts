import { useWindowDimensions } from 'react-native';
import { useWindowClass } from './environment';
import { PRIMARY_ACTIONS_STACK_FONT_SCALE } from './narrowForms';

/** Whether a page's two main buttons stand one above the other, as on a phone with large text. */
export function useActionsStacked(): boolean {
  const { fontScale } = useWindowDimensions();
  return useWindowClass() === 'compact' && fontScale >= PRIMARY_ACTIONS_STACK_FONT_SCALE;
}
