import { AppRegistry, Platform } from 'react-native';
import './exposeHost';
import { MediaRuntime } from './MediaRuntime';
import './mediaRuntimeHost';

AppRegistry.registerComponent('SonivexMedia', () => MediaRuntime);
// The promise never settles. So the phone keeps the script running for the services, until it ends the task itself.
if (Platform.OS !== 'web') AppRegistry.registerHeadlessTask('SonivexMediaTask', () => () => new Promise(() => {}));
