import { StyleSheet, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';
import type { ThemeColors } from './theme';

/**
 * How things look under a mouse pointer. Components name their hover look, but a phone has no pointer: nothing draws
 * it, and the `web…` functions return empty props.
 */
export type HoverEffect =
  'surface' | 'surfaceStrong' | 'card' | 'cardSecondary' | 'accent' | 'danger' | 'opacity' | 'none';

export type HoverLook = {
  backgroundColor?: string;
  borderColor?: string;
  foregroundColor?: string;
  opacity?: number;
};

export type DataSet = Record<string, string | number | boolean | undefined>;

const backgrounds: Partial<Record<HoverEffect, keyof ThemeColors>> = {
  surface: 'hoverSurface',
  surfaceStrong: 'hoverSurfaceStrong',
  card: 'cardHover',
  cardSecondary: 'cardSecondaryHover',
  accent: 'hoverAccentSurface',
  danger: 'hoverDangerSurface',
};

export function resolveHoverConfig(
  colors: ThemeColors,
  effect: HoverEffect,
  border = false,
  foregroundColor?: string,
  hoverStyle?: StyleProp<ViewStyle>,
): HoverLook | null {
  const role = backgrounds[effect];
  const own = StyleSheet.flatten(hoverStyle) ?? {};
  const look = {
    backgroundColor: asText(own.backgroundColor) ?? (role && colors[role]),
    borderColor: asText(own.borderColor) ?? (border ? colors.hoverBorder : undefined),
    foregroundColor,
    opacity: typeof own.opacity === 'number' ? own.opacity : effect === 'opacity' ? 0.78 : undefined,
  };
  return Object.values(look).every((value) => value === undefined) ? null : look;
}

function asText(color: ColorValue | undefined) {
  return typeof color === 'string' ? color : undefined;
}

/** Props to spread that carry the data attributes of both; the second's values win. */
export function mergeDataSet(first?: DataSet, second?: DataSet): { dataSet?: DataSet } {
  if (!first && !second) return {};
  return { dataSet: first && second ? { ...first, ...second } : (first ?? second) };
}

type WebHoverProps = { style?: undefined; dataSet?: undefined };
const nothing: WebHoverProps = {};

export const resolveWebHover = (_look: HoverLook | null, _disabled?: boolean) => nothing;
export const resolveWebHoverTarget = (_look: HoverLook | null, _disabled?: boolean) => nothing;
export const webHoverHostProps = (_enabled?: boolean) => nothing;
export const webHoverOverlayProps = () => nothing;
export const webHoverTextProps = () => nothing;
export const webHiddenPanelProps = (_hidden?: boolean) => nothing;
