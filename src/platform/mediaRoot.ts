import { AppRegistry } from 'react-native';
import { detachedRootTag } from './detachedRoot';

let isOpen = false;

/** Mounts the media root where no native module does. It stays open: a phone can't close a root from the script. */
export async function openMediaRoot(): Promise<void> {
  if (!isOpen) AppRegistry.runApplication('SonivexMedia', { rootTag: detachedRootTag(), initialProps: {} });
  isOpen = true;
}
