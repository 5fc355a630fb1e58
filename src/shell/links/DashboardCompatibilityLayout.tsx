import { Slot } from 'expo-router';
import { View } from 'react-native';
import { useAppTheme } from '@/ui/ThemeProvider';

/** The layout of pages that were opened by an address of the web app. */
export function DashboardCompatibilityLayout() {
  const { colors } = useAppTheme();
  return (
    <View style={{ flex: 1, backgroundColor: colors.background }}>
      <Slot />
    </View>
  );
}
