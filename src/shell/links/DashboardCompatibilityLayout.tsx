import { Slot } from 'expo-router';
import { View } from 'react-native';
import { useAppTheme } from '@/ui/ThemeProvider';

/** The web app's addresses show their pages in place, on the theme's background. */
export function DashboardCompatibilityLayout() {
  const { colors } = useAppTheme();
  return (
    <View style={{ flex: 1, backgroundColor: colors.background }}>
      <Slot />
    </View>
  );
}
