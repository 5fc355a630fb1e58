import { Platform } from 'react-native';

const inBrowser = { dataSet: { vaulNoDrag: true } };
const onPhone = {};

/** For the handle of something that is dragged inside a sheet: in a browser the sheet would follow the finger too. */
export function webBottomSheetNoDragProps(): { dataSet?: { vaulNoDrag: boolean } } {
  return Platform.OS === 'web' ? inBrowser : onPhone;
}
