import type { ThemeColors } from '../theme';

export type StatusPillTone = 'success' | 'accent' | 'warning' | 'danger' | 'neutral';
type StatusPillColors = { background: string; dot: string; text: string };

const success = {
  light: { background: '#EAF7F1', dot: '#1B7F5A', text: '#166648' },
  dark: { background: 'rgba(110, 231, 183, 0.16)', dot: '#6EE7B7', text: '#A7F3D0' },
};
const warning = {
  light: { background: '#FDF4E4', dot: '#B97214', text: '#8C5208' },
  dark: { background: 'rgba(252, 211, 77, 0.16)', dot: '#FCD34D', text: '#FDE68A' },
};

export function getStatusPillColors(tone: StatusPillTone, isDark: boolean, colors: ThemeColors): StatusPillColors {
  switch (tone) {
    case 'success':
      return isDark ? success.dark : success.light;
    case 'warning':
      return isDark ? warning.dark : warning.light;
    case 'danger':
      return isDark
        ? { background: 'rgba(248, 113, 113, 0.16)', dot: '#F87171', text: '#FCA5A5' }
        : { background: 'rgba(180, 35, 24, 0.1)', dot: colors.danger, text: colors.danger };
    case 'accent':
      return { background: colors.accentSoft, dot: colors.accent, text: colors.accent };
    default:
      return { background: colors.cardSecondary, dot: colors.muted, text: colors.muted };
  }
}
