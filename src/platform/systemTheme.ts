import { Appearance } from 'react-native';

/** Gives the app's theme to what the system draws, such as the navigation bar. Null: the phone's theme. */
export const setSystemTheme = (theme: 'dark' | 'light' | null): void =>
  Appearance.setColorScheme(theme ?? 'unspecified');
