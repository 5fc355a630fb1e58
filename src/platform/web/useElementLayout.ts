// Replaces react-native-web's measuring for `onLayout` (see metro.config.js). The browser doesn't display a covered page,
// and reported a height of 0 for all its parts. On the way back, headers then lay over the first rows.
import { useCallback, type RefObject } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import useHostLayout from 'react-native-web/dist/modules/useElementLayout';

type Handler = (event: LayoutChangeEvent) => void;

/** As on a phone, a covered page keeps its sizes. */
export default function useElementLayout(ref: RefObject<HTMLElement | null>, onLayout?: Handler | null): void {
  const report = useCallback<Handler>(
    (event) => {
      if (ref.current && ref.current.getClientRects().length > 0) onLayout?.(event);
    },
    [onLayout, ref],
  );
  useHostLayout(ref, onLayout ? report : onLayout);
}
