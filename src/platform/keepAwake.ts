export { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
