import { useWindowDimensions } from 'react-native';
import { useTextScale } from '../textSize';
import { shouldStackExportOptionRow } from './narrowForms';

/** Whether the two sides of a row stand one below the other, as on a phone with large text. */
export function useRowsStacked(): boolean {
  return shouldStackExportOptionRow(useWindowDimensions().width, useTextScale());
}
