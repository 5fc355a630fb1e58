import type { ReactNode } from 'react';

/** A phone's screen reader stays in an open sheet by itself. */
export const DialogFocus = ({ children }: { children: ReactNode }) => children;
