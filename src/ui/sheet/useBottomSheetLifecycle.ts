import { useCallback, useRef, useState } from 'react';

export type BottomSheetLifecycle = {
  visible: boolean;
  /** Hides the sheet; `then` runs in place of the owner's `onClose` once it is gone. */
  dismiss: (then?: () => void) => void;
  /** For the sheet's `onClosed`. */
  handleClosed: () => void;
};

/**
 * For a sheet that its owner unmounts after closing. It is open from the start. The next step runs after it has
 * closed.
 */
export function useBottomSheetLifecycle(onClose: () => void): BottomSheetLifecycle {
  const [visible, setVisible] = useState(true);
  const followUp = useRef<(() => void) | null>(null);

  const dismiss = useCallback((then?: () => void) => {
    // As a button's `onPress` it gets an event, not a function.
    if (typeof then === 'function') followUp.current = then;
    setVisible(false);
  }, []);

  const handleClosed = () => {
    const then = followUp.current ?? onClose;
    followUp.current = null;
    then();
  };

  return { visible, dismiss, handleClosed };
}
