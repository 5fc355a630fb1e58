/*
 * Draws a full-window error page from fixed palettes and the global `i18n` object, so it needs
 * neither the theme nor the translation context. The colors follow the theme in the start notes,
 * or the system if that names neither dark nor light. The caller supplies the description and the
 * work of a retry, and the button stays busy until that work settles.
 */
import { StatusBar } from 'expo-status-bar';
import { useState } from 'react';
import {
  Appearance,
  ScrollView,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type StyleProp,
  type TextStyle,
} from 'react-native';
import { i18n } from '@/locales/i18n';
import { readStartNote } from '@/platform/startNotes';
import { AppPressable } from '@/ui/AppPressable';
import { keepWords } from '@/ui/keepWords';
import { primitiveColors, typography } from '@/ui/theme';

/**
 * The same four roles in both palettes. The retry button uses `foreground` as its surface and
 * `background` for its label, so it stands out in either one.
 */
const PALETTES = {
  dark: {
    accent: primitiveColors.violetDark,
    background: '#121019',
    foreground: primitiveColors.cream,
    muted: '#B8B1C4',
  },
  light: {
    accent: primitiveColors.violet,
    background: primitiveColors.cream,
    foreground: primitiveColors.ink,
    muted: primitiveColors.muted,
  },
};

/** With larger text, the title would break its longest Korean word on a phone of 360 points. */
const LARGEST_TITLE_SCALE = 1.4;
/**
 * The size before the system's font scale. Both numbers are multiplied by the same factor, which
 * keeps their ratio.
 */
const TITLE = { fontSize: 30, lineHeight: 36 };

/**
 * `retry` may resolve or reject: either one makes the button usable again. `description` is shown
 * as it is, so it must already be translated.
 */
type Props = { retry: () => Promise<void>; description: string };

/** Shown in place of the whole app. It uses no provider, since one of them may have crashed. */
export function RootErrorScreen({ retry, description }: Props) {
  // Passed as a function, so the theme is read once on mount. The page keeps its palette even if
  // the system's scheme changes while it is shown.
  const [isDark] = useState(isAppDark);
  const [isBusy, setBusy] = useState(false);
  const colors = isDark ? PALETTES.dark : PALETTES.light;
  // The system multiplies the text by `fontScale`, so this takes back what goes beyond the limit.
  // At a scale of 2 it is 1.4 / 2 = 0.7: the title gets 21, drawn as 42, which is 30 * 1.4. Up to
  // a scale of 1.4 it is 1 and nothing changes.
  const shrink = Math.min(1, LARGEST_TITLE_SCALE / useWindowDimensions().fontScale);
  const titleSize = { fontSize: TITLE.fontSize * shrink, lineHeight: TITLE.lineHeight * shrink };

  const tryAgain = () => {
    // Disables the button at once, so a second press can't start another retry beside the first.
    setBusy(true);
    const done = () => setBusy(false);
    // `done` handles both outcomes. With the first argument alone, a rejection would leave the
    // button disabled.
    retry().then(done, done);
  };

  return (
    <View accessibilityRole="alert" style={[styles.window, { backgroundColor: colors.background }]}>
      <StatusBar style={isDark ? 'light' : 'dark'} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.column}>
          <Words style={[styles.eyebrow, { color: colors.accent }]} text={i18n.t('common.errorEyebrow')} />
          <Words
            style={[styles.title, titleSize, { color: colors.foreground }]}
            text={i18n.t('common.unexpectedErrorTitle')}
          />
          <Words style={[styles.description, { color: colors.muted }]} text={description} />
          <AppPressable
            accessibilityState={{ busy: isBusy }}
            disabled={isBusy}
            onPress={tryAgain}
            style={({ pressed }) => [
              styles.retry,
              { backgroundColor: colors.foreground },
              (pressed || isBusy) && styles.dimmed,
            ]}
            testID="root-error-retry"
          >
            <Text style={[styles.retryLabel, { color: colors.background }]}>
              {i18n.t(isBusy ? 'common.loading' : 'common.retry')}
            </Text>
          </AppPressable>
        </View>
      </ScrollView>
    </View>
  );
}

/** `AppText` needs the theme's provider. */
const Words = ({ text, style }: { text: string; style: StyleProp<TextStyle> }) => (
  <Text accessibilityLabel={text} style={style} textBreakStrategy="balanced">
    {keepWords(text)}
  </Text>
);

/**
 * Reads the choice directly from the start notes, because the theme's provider may not be there.
 */
function isAppDark(): boolean {
  const chosen = readStartNote('theme');
  // A stored `dark` or `light` wins over the system. With any other value the system decides, and
  // a system without a known scheme gives light.
  return chosen === 'dark' || (chosen !== 'light' && Appearance.getColorScheme() === 'dark');
}

/**
 * The title has no size here, because `titleSize` adds the one fitted to the font scale. The
 * vertical padding keeps long text off the window's edges when it has to scroll.
 */
const styles = StyleSheet.create({
  window: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'center', alignItems: 'center', paddingHorizontal: 24, paddingVertical: 56 },
  column: { width: '100%', maxWidth: 480 },
  eyebrow: { fontFamily: typography.semibold, fontSize: 13, lineHeight: 18, letterSpacing: 0.7, marginBottom: 12 },
  title: { fontFamily: typography.bold, letterSpacing: -0.7, marginBottom: 12 },
  description: { fontFamily: typography.body, fontSize: 16, lineHeight: 24, marginBottom: 28 },
  retry: { alignSelf: 'flex-start', minHeight: 48, justifyContent: 'center', borderRadius: 24, paddingHorizontal: 24 },
  retryLabel: { fontFamily: typography.semibold, fontSize: 15, lineHeight: 20 },
  dimmed: { opacity: 0.68 },
});
