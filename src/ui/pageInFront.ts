import { createContext, useContext } from 'react';

/** Provided by the frame of every page (`shell/navigation/PageFrame`). */
export const PageInFrontContext = createContext(true);

/** False while another page covers the one that the component is on. True outside all pages. */
export const usePageInFront = () => useContext(PageInFrontContext);
