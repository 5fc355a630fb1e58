/** The height of a toolbar: 46 points, and more for large texts. */
export const getToolbarHeight = (fontScale: number): number => Math.max(46, Math.ceil(24 * fontScale + 18));
