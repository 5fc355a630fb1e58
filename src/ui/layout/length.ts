/** A measured length as a number to count with: what is negative, NaN or infinite is no length. */
export function asLength(value: number): number {
  return Number.isFinite(value) && value > 0 ? value : 0;
}

export type Size = { width: number; height: number };
export type SideInsets = { left: number; right: number };
export type VerticalInsets = { top: number; bottom: number };
