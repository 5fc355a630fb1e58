import { StyleSheet } from 'react-native';

/** For all frosted surfaces above the app: players and tab bar. */
export const PLAYER_BLUR_INTENSITY = 64;

export const playerMaterial = {
  light: {
    borderColor: 'rgba(23, 20, 29, 0.08)',
    highlightColor: 'rgba(255, 255, 255, 0.52)',
    tintOpacity: 0.28,
    boxShadow:
      '0px 0px 3px rgba(23, 20, 29, 0.06), 0px 1px 2px rgba(23, 20, 29, 0.06), 0px 8px 24px rgba(52, 42, 68, 0.1)',
  },
  dark: {
    borderColor: 'rgba(255, 253, 248, 0.12)',
    highlightColor: 'transparent',
    tintOpacity: 0.32,
    boxShadow: '0px 1px 2px rgba(0, 0, 0, 0.3), 0px 10px 28px rgba(0, 0, 0, 0.28)',
  },
};

/** Places a second line just inside the surface's border. */
export const glassHighlightInset = {
  borderWidth: StyleSheet.hairlineWidth,
  bottom: StyleSheet.hairlineWidth,
  left: StyleSheet.hairlineWidth,
  position: 'absolute',
  right: StyleSheet.hairlineWidth,
  top: StyleSheet.hairlineWidth,
} as const;
