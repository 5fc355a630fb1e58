import { Platform } from 'react-native';

const inBrowser = { dataSet: { vaulNoDrag: true } };
const onPhone = {};

/** For drag handles inside a sheet. In a browser, the sheet would otherwise follow the finger, too. */
export function webBottomSheetNoDragProps(): { dataSet?: { vaulNoDrag: boolean } } {
  return Platform.OS === 'web' ? inBrowser : onPhone;
}
