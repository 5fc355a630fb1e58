/*
 * Puts the gallery's sections under a set of controls. Section, text size and motion travel
 * through the address: a control sets a parameter, and the next draw reads it back and derives
 * everything else from it. Theme and language go to the app's own providers instead.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { router, useGlobalSearchParams } from 'expo-router';
import { useLanguage } from '@/core/language/LanguageProvider';
import { UI_LANGUAGES } from '@/locales/i18n';
import { setFontScale } from '@/platform/web/fontScale';
import { AppText } from '@/ui/AppText';
import { MotionContext } from '@/ui/MotionProvider';
import { OverlayHost, TopHostContext } from '@/ui/overlay/OverlayHost';
import { Screen } from '@/ui/Screen';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Choice } from './GalleryControls';
import { sections } from './sections';

/**
 * Means no filter, and is also the value when the address names no section. No section may have
 * this title, or it could not be shown alone.
 */
const ALL = 'All';

/** Every component in its states, for people who work on the app. The address keeps the section and the text size. */
export function Gallery() {
  const { preference, setPreference } = useAppTheme();
  const { language, setPreference: setLanguage } = useLanguage();
  const { section = ALL, text = '1', motion = 'full' } = useGlobalSearchParams<Record<string, string>>();
  // An unknown name in the address matches no title and leaves the list empty, with the controls
  // still there to choose another.
  const shown = sections.filter(({ title }) => section === ALL || title === section);
  // Keeps the same object while `motion` stays the same, since a new one on each draw would redraw
  // all that read the context. Only the word 'reduced' turns motion down, and any other counts as
  // full.
  const motionValue = useMemo(() => ({ reduceMotion: motion === 'reduced' }), [motion]);
  // Texts read the size while they draw, so it is set before them, and `key` draws them anew.
  useMemo(() => setFontScale(Number(text)), [text]);

  // A new text size mounts the screen anew, so the sections also lose their local state. The
  // controls and the overlay host stand outside the motion context, so the choice made here does
  // not reach them through it.
  return (
    <TopHostContext value="gallery">
      <Screen key={text} testID="gallery">
        <View style={styles.controls}>
          <AppText maxFontSizeMultiplier={1} variant="display">
            Gallery
          </AppText>
          <Choice
            onChange={(section) => router.setParams({ section })}
            value={section}
            values={[ALL, ...sections.map(({ title }) => title)]}
          />
          <Choice onChange={setPreference} value={preference} values={['system', 'light', 'dark']} />
          <Choice onChange={(choice) => void setLanguage(choice)} value={language} values={UI_LANGUAGES} />
          <Choice onChange={(text) => router.setParams({ text })} value={text} values={['1', '1.3', '2']} />
          <Choice onChange={(motion) => router.setParams({ motion })} value={motion} values={['full', 'reduced']} />
        </View>
        <MotionContext value={motionValue}>
          {shown.map(({ title, Section }) => (
            <View key={title} style={styles.section}>
              <AppText accessibilityRole="header" variant="title">
                {title}
              </AppText>
              <Section />
            </View>
          ))}
        </MotionContext>
      </Screen>
      <OverlayHost />
    </TopHostContext>
  );
}

const styles = StyleSheet.create({
  controls: { gap: spacing.xs },
  section: { gap: spacing.lg },
});
