import { AppRegistry } from 'react-native';
import { detachedRootTag } from './detachedRoot';

let isOpen = false;

/**
 * Mounts the media root in builds without the native module. It is never unmounted: on a phone, a script can't do that.
 */
export async function openMediaRoot(): Promise<void> {
  if (!isOpen) AppRegistry.runApplication('SonivexMedia', { rootTag: detachedRootTag(), initialProps: {} });
  isOpen = true;
}
