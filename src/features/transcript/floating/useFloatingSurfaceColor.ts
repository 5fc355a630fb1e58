import { useAppTheme } from '@/ui/ThemeProvider';

/** What floats over text lets a little of it through. */
export function useFloatingSurfaceColor(): string {
  return useAppTheme().isDark ? 'rgba(27, 23, 36, 0.9)' : 'rgba(255, 253, 248, 0.9)';
}
