import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/**
 * Tells a screen reader the name of what has come to the front: a page, a sheet or the player. Android itself says
 * nothing, since all of them are parts of one window. Null while it isn't in front.
 */
export function useSpokenName(name: string | null | undefined): void {
  useEffect(() => {
    if (name) AccessibilityInfo.announceForAccessibility(name);
  }, [name]);
}
