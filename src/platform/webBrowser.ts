export { maybeCompleteAuthSession, openAuthSessionAsync, openBrowserAsync } from 'expo-web-browser';
