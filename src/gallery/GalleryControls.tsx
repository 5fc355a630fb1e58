import { ScrollView, StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type ChoiceProps<Value extends string> = {
  values: readonly Value[];
  value: Value;
  onChange: (value: Value) => void;
};

/** One line of choices; a phone scrolls it sideways. */
export function Choice<Value extends string>({ values, value, onChange }: ChoiceProps<Value>) {
  const { colors } = useAppTheme();
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false}>
      <View accessibilityRole="radiogroup" style={styles.choices}>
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
});
