import { Platform } from 'react-native';

const FIRST_ANDROID_WITH_BOX_SHADOW = 28;

function isBoxShadowSupported(platform: string, version: string | number): boolean {
  return platform !== 'android' || Number(version) >= FIRST_ANDROID_WITH_BOX_SHADOW;
}

/** If false, surfaces use the platform's elevation instead. */
export function supportsBoxShadow(): boolean {
  return isBoxShadowSupported(Platform.OS, Platform.Version);
}
