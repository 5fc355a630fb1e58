import { createContext } from 'react';

/** Tells a swipeable row that a long press has begun something in it. The same touch then no longer swipes the row. */
export const LongPressInRowContext = createContext<(() => void) | null>(null);
