import { createContext } from 'react';

/** The space that a list leaves below each of its rows. */
export const RowGapContext = createContext(0);
