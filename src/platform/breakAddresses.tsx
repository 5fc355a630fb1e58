import type { ReactNode } from 'react';

/** Lets the long web addresses of a text go on in the next line. Android does so by itself. */
export const breakAddresses = (text: string): ReactNode => text;
