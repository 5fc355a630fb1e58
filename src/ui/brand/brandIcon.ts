/** The marks have no accessible name. The control around them has one. */
export type BrandIconProps = { color?: string; size?: number };
