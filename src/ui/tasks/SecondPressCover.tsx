import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HASTY_MS } from './doublePress';

/** True for a moment after `opened` has changed, unless it is false. */
export function useJustOpened(opened: unknown): boolean {
  const [known, setKnown] = useState<unknown>(false);
  useEffect(() => {
    if (known === opened) return;
    const timer = setTimeout(() => setKnown(opened), HASTY_MS);
    return () => clearTimeout(timer);
  }, [known, opened]);
  return opened !== false && known !== opened;
}

/**
 * Lies for a moment over what a button has opened. The second press of a double press would otherwise choose something
 * there, or close it at once.
 */
export function SecondPressCover({ opened }: { opened: unknown }) {
  return useJustOpened(opened) && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}
