import type { ComponentType } from 'react';

/** The page of all components exists in browser builds only; see gallery.web.ts. */
export const Gallery: ComponentType | null = null;
