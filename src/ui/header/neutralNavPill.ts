import { useAppTheme } from '../ThemeProvider';

export type NeutralNavPill = { background: string; border: string; hoverBackground: string; hoverBorder: string };

const dark: NeutralNavPill = {
  background: 'rgba(27, 23, 36, 0.66)',
  border: 'rgba(255, 255, 255, 0.15)',
  hoverBackground: 'rgba(42, 36, 56, 0.86)',
  hoverBorder: 'rgba(255, 255, 255, 0.26)',
};
const light: NeutralNavPill = {
  background: 'rgba(255, 253, 248, 0.80)',
  border: 'rgba(23, 20, 29, 0.12)',
  hoverBackground: 'rgba(245, 241, 234, 0.96)',
  hoverBorder: 'rgba(23, 20, 29, 0.22)',
};

/** The half-transparent colours of buttons that float over a page's header. */
export function getNeutralNavPill(isDark: boolean): NeutralNavPill {
  return isDark ? dark : light;
}

export function useNeutralNavPill(): NeutralNavPill {
  return getNeutralNavPill(useAppTheme().isDark);
}
