import { Suspense } from 'react';
import { Redirect, usePathname } from 'expo-router';
import { Gallery } from './gallery';

/** Addresses without a route of their own. */
export function NotFoundRoute() {
  const pathname = usePathname();
  if (Gallery && pathname === '/gallery') {
    return (
      <Suspense>
        <Gallery />
      </Suspense>
    );
  }
  return <Redirect href="/" />;
}
