import { useWindowDimensions } from 'react-native';
import { shouldStackExportOptionRow } from './narrowForms';

/** Whether the two sides of a row stand one below the other, as on a phone with large text. */
export function useRowsStacked(): boolean {
  const { fontScale, width } = useWindowDimensions();
  return shouldStackExportOptionRow(width, fontScale);
}
