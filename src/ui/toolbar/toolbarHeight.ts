/** The height of a toolbar at the phone's text size: 46 points, more once its texts need it. */
export const getToolbarHeight = (fontScale: number): number => Math.max(46, Math.ceil(24 * fontScale + 18));
