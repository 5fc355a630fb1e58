/** A measured length. Negative, NaN and infinite values count as 0. */
export function asLength(value: number): number {
  return Number.isFinite(value) && value > 0 ? value : 0;
}

export type Size = { width: number; height: number };
export type SideInsets = { left: number; right: number };
export type VerticalInsets = { top: number; bottom: number };
