import { useAppTheme } from '@/ui/ThemeProvider';

/** The listener's amber, as strong as the theme needs it: `amber(0.24, 0.26)` for dark and light. */
export function useAmber() {
  const { colors, isDark } = useAppTheme();
  return (dark: number, light: number) => {
    const alpha = Math.round((isDark ? dark : light) * 255);
    return `${colors.starred}${alpha.toString(16).padStart(2, '0')}`;
  };
}
