import { createContext, useCallback, useContext, useEffect, useMemo, useState, type ReactNode } from 'react';
import { useColorScheme, useWindowDimensions } from 'react-native';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import {
  DEVICE_SCOPE,
  getLocalPreference,
  setLocalPreference,
  subscribeLocalPreference,
} from '@/core/preferences/localPreferences';
import { noteFailure } from '@/core/noteFailure';
import { readStartNote, writeStartNote } from '@/platform/startNotes';
import { setSystemTheme } from '@/platform/systemTheme';
import { createColors, isThemePreference, type ThemeColors, type ThemePreference } from './theme';

const KEY = 'appearance.theme';

type AppTheme = {
  colors: ThemeColors;
  /** Whether the app is dark; an override of the colours does not change it. */
  isDark: boolean;
  /** The phone's text size. Here, so that texts need no subscription of their own. */
  fontScale: number;
  preference: ThemePreference;
  setPreference: (preference: ThemePreference) => void;
  /** Only inside `ThemeColorsOverride`: the app's own palette. */
  baseColors?: ThemeColors;
};

const ThemeContext = createContext<AppTheme | null>(null);

export function ThemeProvider({ children }: { children: ReactNode }) {
  const [preference, setPreference] = useStoredPreference();
  const scheme = useColorScheme();
  const { fontScale } = useWindowDimensions();
  const isDark = preference === 'system' ? scheme === 'dark' : preference === 'dark';
  useEffect(() => setSystemTheme(preference === 'system' ? null : preference), [preference]);
  const colors = useMemo(() => createColors(isDark), [isDark]);
  const theme = useMemo(
    () => ({ colors, fontScale, isDark, preference, setPreference }),
    [colors, fontScale, isDark, preference, setPreference],
  );
  return <ThemeContext value={theme}>{children}</ThemeContext>;
}

function getFirstPreference(): ThemePreference {
  const noted = readStartNote('theme');
  return isThemePreference(noted) ? noted : 'system';
}

/** The choice applies at once and is then stored. If storing fails, it lasts until the next start. */
function useStoredPreference() {
  const database = useDatabase();
  const [preference, setPreference] = useState(getFirstPreference);

  useEffect(() => {
    let isCurrent = true;
    const apply = (stored: unknown) => {
      if (!isCurrent) return;
      const known = isThemePreference(stored) ? stored : 'system';
      setPreference(known);
      writeStartNote('theme', known);
    };
    getLocalPreference(database, DEVICE_SCOPE, KEY).then(apply, (error) =>
      noteFailure(`preferences: read ${KEY}`, error),
    );
    const unsubscribe = subscribeLocalPreference(DEVICE_SCOPE, KEY, apply);
    return () => {
      isCurrent = false;
      unsubscribe();
    };
  }, [database]);

  const choose = useCallback(
    (chosen: ThemePreference) => {
      setPreference(chosen);
      writeStartNote('theme', chosen);
      setLocalPreference(database, DEVICE_SCOPE, KEY, chosen).catch((error) =>
        noteFailure(`preferences: store ${KEY}`, error),
      );
    },
    [database],
  );
  return [preference, choose] as const;
}

export function useAppTheme(): AppTheme {
  const theme = useContext(ThemeContext);
  if (!theme) throw new Error('useAppTheme must be used inside ThemeProvider');
  return theme;
}

/** Gives a subtree a palette of its own, as the player does with the colours of its artwork. */
export function ThemeColorsOverride({ colors, children }: { colors: ThemeColors | null; children: ReactNode }) {
  const outer = useAppTheme();
  const theme = useMemo(
    () => (colors ? { ...outer, colors, baseColors: outer.baseColors ?? outer.colors } : outer),
    [colors, outer],
  );
  return <ThemeContext value={theme}>{children}</ThemeContext>;
}

/** Inside an override, brings the app's own palette back. */
export function ThemeColorsReset({ children }: { children: ReactNode }) {
  const outer = useAppTheme();
  const theme = useMemo(() => {
    const { baseColors, ...app } = outer;
    return baseColors ? { ...app, colors: baseColors } : outer;
  }, [outer]);
  return <ThemeContext value={theme}>{children}</ThemeContext>;
}
