import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState, type RefObject } from 'react';
import { closeOpenSwipeableRow } from '../rows/openSwipeableRow';
import type { NativeSheetHandle } from './NativeSheet';

type SheetOwner = { visible: boolean; onClose: () => void; onClosed?: () => void };

const noPresentation = { presented: false, closingOnRequest: false, closeNotified: false };

/**
 * Turns the owner's `visible` into requests to the phone's sheet, and the sheet's events into `onClose` (the user wants
 * it closed, told once) and `onClosed` (it is gone, whoever closed it).
 */
export function useSheetPresentation(
  sheet: RefObject<NativeSheetHandle | null>,
  { visible, onClose, onClosed }: SheetOwner,
) {
  const [isMounted, setMounted] = useState(visible);
  const [presentFailed, setPresentFailed] = useState(false);
  // Number of finished closes. If the owner left `visible` true, the change opens the sheet again with new content.
  const [closes, setCloses] = useState(0);
  // A sheet first rendered visible is presented by its initial state, without a request.
  const flags = useRef({ ...noPresentation, presented: visible, unmounted: false });

  if (visible && !isMounted && !presentFailed) setMounted(true);
  if (!visible && presentFailed) setPresentFailed(false);

  const notifyClose = () => {
    const { presented, closingOnRequest, closeNotified } = flags.current;
    if (!presented || closingOnRequest || closeNotified) return;
    flags.current.presented = false;
    flags.current.closeNotified = true;
    onClose();
  };

  const finishClose = () => {
    const { presented, closingOnRequest, closeNotified } = flags.current;
    if (!presented && !closingOnRequest && !closeNotified) return; // this close has ended already
    notifyClose();
    Object.assign(flags.current, noPresentation);
    setMounted(false);
    setCloses((count) => count + 1);
    onClosed?.();
  };

  const onPresentFailed = useEffectEvent(() => {
    // If the owner closed the sheet meanwhile, its own request reports the close.
    if (flags.current.unmounted || !flags.current.presented) return;
    Object.assign(flags.current, noPresentation);
    setPresentFailed(true);
    setMounted(false);
    onClose();
    onClosed?.();
  });

  const onDismissEnded = useEffectEvent((wasSeen: boolean) => {
    if (!wasSeen && !flags.current.unmounted) finishClose();
  });

  useEffect(() => {
    const current = flags.current;
    if (visible && isMounted && !current.presented) {
      current.presented = true;
      sheet.current?.present().catch(() => onPresentFailed());
    } else if (!visible && current.presented) {
      current.presented = false;
      current.closingOnRequest = true;
      sheet.current?.dismiss().then(
        (wasSeen) => onDismissEnded(wasSeen),
        () => onDismissEnded(false),
      );
    }
  }, [sheet, visible, isMounted, closes]);

  // A sheet hides the rows behind it, and takes its own away.
  useEffect(() => {
    if (!visible) return;
    closeOpenSwipeableRow();
    return closeOpenSwipeableRow;
  }, [visible]);

  // A layout effect: its cleanup still finds the sheet.
  useLayoutEffect(() => {
    const current = flags.current;
    const handle = sheet.current;
    current.unmounted = false;
    return () => {
      current.unmounted = true;
      if (current.presented) handle?.dismiss().catch(() => {});
    };
  }, [sheet]);

  return { isMounted, closes, onWillDismiss: notifyClose, onDidDismiss: finishClose };
}
