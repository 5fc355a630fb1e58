import { lazy } from 'react';

export const Gallery = lazy(async () => {
  const { Gallery } = await import('@/gallery/Gallery');
  return { default: Gallery };
});
