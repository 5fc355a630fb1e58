import { primitiveColors } from '../theme';
import type { Glow } from './RadialGlow';

export type WashTone = 'violet' | 'warm' | 'ask';

const SKY = '#7DD3FC';

const paper = { light: ['#F4EFE6', '#F8F5EF'], dark: ['#1D1829', '#15121F'] } as const;
const veil = { light: ['#F1ECF6', '#F7F4FA'], dark: ['#24193E', '#171226'] } as const;

/** The top and the middle colour of the fade behind the glows. */
export function getWashFade(tone: WashTone, isDark: boolean): readonly [top: string, middle: string] {
  return (tone === 'ask' ? veil : paper)[isDark ? 'dark' : 'light'];
}

/** Both glows; `cx` is a fraction of the content, not yet of the window. */
export function getWashGlows(tone: WashTone, isDark: boolean): { left: Glow; right: Glow } {
  const violet = isDark ? primitiveColors.violetDark : primitiveColors.violet;
  const { amber } = primitiveColors;
  const pick = (light: number, dark: number) => (isDark ? dark : light);
  if (tone === 'ask') {
    return {
      left: { color: violet, peak: pick(0.095, 0.18), cx: 0.18, cy: 0.06, rx: 0.92, ry: 0.78, middle: [0.58, 0.3] },
      right: { color: SKY, peak: pick(0, 0.06), cx: 0.78, cy: 0.04, rx: 0.65, ry: 0.62, middle: [0.6, 0.26] },
    };
  }
  const left = { cx: 0.22, cy: 0.06, rx: 0.78, ry: 0.7, middle: [0.58, 0.3] } as const;
  const right = { cx: 0.82, cy: 0.1, rx: 0.7, ry: 0.66, middle: [0.6, 0.26] } as const;
  return tone === 'warm'
    ? {
        left: { ...left, color: amber, peak: pick(0.088, 0.09) },
        right: { ...right, color: violet, peak: pick(0.068, 0.115) },
      }
    : {
        left: { ...left, color: violet, peak: pick(0.09, 0.12) },
        right: { ...right, color: amber, peak: pick(0.08, 0.1) },
      };
}
