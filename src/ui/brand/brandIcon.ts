/** The marks carry no name of their own: the controls around them have one. */
export type BrandIconProps = { color?: string; size?: number | string };
