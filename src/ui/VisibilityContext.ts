import { createContext } from 'react';

/** False for what is mounted but hidden. Animations without end rest there. */
export const VisibilityContext = createContext(true);
