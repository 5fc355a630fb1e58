/** Each level stands further to the right by this. */
export const INDENT = 16;
export const LINE = 3;
/** From the top of a row to its dot, where the line from the parent ends. */
export const ROW_AXIS = 24;
export const DOT_SIZE = 12;
/** Least height of a card, and of the touch area around its dot. */
export const CARD_HEIGHT = 48;

/** Where the lines of a level stand. */
export const getColumnCenter = (depth: number) => depth * INDENT + INDENT / 2;
