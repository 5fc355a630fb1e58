/*
 * Makes a covered view inert in the browser, so that focus, clicks and screen readers skip
 * everything inside it.
 */
import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { CoverableViewProps } from './CoverableView.types';

export function CoverableView({ isCovered, ...props }: CoverableViewProps) {
  const view = useRef<View>(null);
  // A layout effect runs before the browser paints, so a covered view is never shown while still
  // reachable.
  useLayoutEffect(() => {
    // react-native-web has no prop for `inert`.
    (view.current as unknown as HTMLElement).inert = isCovered;
  }, [isCovered]);
  return <View ref={view} {...props} />;
}
