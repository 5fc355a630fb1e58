/*
 * Draws a set of strings as a group of radio buttons. It keeps no choice of its own: a press only
 * calls `onChange`, and the mark moves once the caller passes the new value back.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { useWindowClass } from '@/ui/layout/environment';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type ChoiceProps<Value extends string> = {
  /**
   * Each value is both the label and the key, so the values must differ from one another.
   */
  values: readonly Value[];
  /**
   * Compared by equality with each choice. A string outside the list, such as a text size of '3'
   * typed into the address, would leave every button unchecked.
   */
  value: Value;
  onChange: (value: Value) => void;
};

/** A phone scrolls the choices sideways. A wide window shows them all. */
export function Choice<Value extends string>({ values, value, onChange }: ChoiceProps<Value>) {
  const { colors } = useAppTheme();
  // Scrolling and wrapping have to switch together. The content of a sideways scroll view is not
  // held to the window's width, so its rows would have no edge to wrap at.
  const isWide = useWindowClass() !== 'compact';
  return (
    <ScrollView horizontal={!isWide} scrollEnabled={!isWide} showsHorizontalScrollIndicator={false}>
      <View accessibilityRole="radiogroup" style={[styles.choices, isWide && styles.wrapping]}>
        {values.map((choice) => {
          const isChosen = choice === value;
          return (
            <AppPressable
              accessibilityRole="radio"
              accessibilityState={{ checked: isChosen }}
              key={choice}
              onPress={() => onChange(choice)}
              style={[styles.choice, { backgroundColor: isChosen ? colors.accent : colors.cardSecondary }]}
            >
              <AppText
                maxFontSizeMultiplier={1}
                style={{ color: isChosen ? colors.onAccent : colors.muted }}
                variant="caption"
              >
                {choice}
              </AppText>
            </AppPressable>
          );
        })}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  choice: { borderRadius: radii.pill, paddingHorizontal: spacing.sm, paddingVertical: 6 },
  choices: { flexDirection: 'row', gap: spacing.xxs },
  wrapping: { flexWrap: 'wrap' },
});
