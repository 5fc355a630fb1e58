/** Two presses on one button within this time are one press, also if what the first began has ended by then. */
export const DOUBLE_PRESS_MS = 500;

/** Nobody reads what a button has opened as quickly as this. */
export const HASTY_MS = 300;
