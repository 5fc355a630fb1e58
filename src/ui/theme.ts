/** The brand's palette, the same in light and dark. */
export const primitiveColors = {
  amber: '#E09B2D',
  cream: '#FBFAF7',
  ink: '#17141D',
  inkSoft: '#34303D',
  line: '#E9E2D8',
  muted: '#686472',
  paper: '#FFFDF8',
  paperSecondary: '#F5F1EA',
  surfaceDark: '#1B1724',
  surfaceDarkSecondary: '#241F2E',
  violet: '#7257E8',
  violetDark: '#A995FF',
  violetHover: '#6245D7',
  violetSoft: '#F7F5FF',
  violetSoftDark: '#241C3E',
} as const;

export const spacing = { xxs: 4, xs: 8, sm: 12, md: 16, lg: 24, xl: 32, xxl: 48 } as const;

/** `pill` makes the ends of any control fully round. */
export const radii = { sm: 10, md: 16, lg: 24, pill: 999 } as const;

export const typography = {
  body: 'Inter_400Regular',
  medium: 'Inter_500Medium',
  semibold: 'Inter_600SemiBold',
  bold: 'Inter_700Bold',
  mono: 'monospace',
  /** For quoted speech. */
  serif: 'serif',
} as const;

/** Durations of animations in milliseconds. */
export const motion = { fast: 160, standard: 240, deliberate: 360 } as const;

const light = {
  accent: primitiveColors.violet as string,
  accentBorder: 'rgba(114, 87, 232, 0.32)',
  accentSoft: primitiveColors.violetSoft as string,
  actionDanger: '#F4E4DF',
  actionNeutral: '#EFEAE1',
  background: primitiveColors.cream as string,
  border: primitiveColors.line as string,
  // `card` and `danger` stay six-digit in every palette: components append two digits of alpha to them.
  card: primitiveColors.paper as string,
  cardHover: '#F6F2EC',
  cardSecondary: primitiveColors.paperSecondary as string,
  cardSecondaryHover: '#ECE6DC',
  danger: '#B42318',
  foreground: primitiveColors.ink as string,
  hoverAccentSurface: '#EFEAFF',
  hoverBorder: 'rgba(23, 20, 29, 0.18)',
  hoverDangerSurface: 'rgba(180, 35, 24, 0.11)',
  hoverSurface: 'rgba(23, 20, 29, 0.05)',
  hoverSurfaceStrong: 'rgba(23, 20, 29, 0.09)',
  muted: primitiveColors.muted as string,
  onAccent: '#FFFFFF',
  onActionDanger: '#9E3A2C',
  onDanger: '#FFFFFF',
  onMedia: '#FFFFFF',
  scrim: 'rgba(23, 20, 29, 0.42)',
  starred: primitiveColors.amber as string,
};

export type ThemeColors = typeof light;

const dark: ThemeColors = {
  accent: primitiveColors.violetDark,
  accentBorder: 'rgba(169, 149, 255, 0.36)',
  accentSoft: primitiveColors.violetSoftDark,
  actionDanger: '#35232A',
  actionNeutral: '#2A2433',
  background: '#121019',
  border: '#302A3D',
  card: primitiveColors.surfaceDark,
  cardHover: '#221D2D',
  cardSecondary: primitiveColors.surfaceDarkSecondary,
  cardSecondaryHover: '#2E283B',
  danger: '#FF8E8E',
  foreground: primitiveColors.cream,
  hoverAccentSurface: '#2E244D',
  hoverBorder: 'rgba(251, 250, 247, 0.22)',
  hoverDangerSurface: 'rgba(255, 142, 142, 0.14)',
  hoverSurface: 'rgba(251, 250, 247, 0.07)',
  hoverSurfaceStrong: 'rgba(251, 250, 247, 0.12)',
  muted: '#B8B1C4',
  onAccent: primitiveColors.ink,
  onActionDanger: '#F0A39A',
  onDanger: primitiveColors.ink,
  onMedia: '#FFFFFF',
  scrim: 'rgba(0, 0, 0, 0.58)',
  starred: primitiveColors.amber,
};

export function createColors(isDark: boolean): ThemeColors {
  return { ...(isDark ? dark : light) };
}

/** What the listener chose; "system" follows the phone. */
export const THEME_PREFERENCES = ['system', 'light', 'dark'] as const;
export type ThemePreference = (typeof THEME_PREFERENCES)[number];

export function isThemePreference(value: unknown): value is ThemePreference {
  return THEME_PREFERENCES.some((preference) => preference === value);
}
