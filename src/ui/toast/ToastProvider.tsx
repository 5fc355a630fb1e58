import { useCallback, useContext, useEffect, useMemo, useState, type ReactNode } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';
import { useAccountScope } from '@/core/session/useAccountScope';
import {
  CurrentToastContext,
  RegisterPlacementContext,
  ShowToastContext,
  type Placement,
  type RegisterPlacement,
  type Toast,
} from './toastContext';
import { TOAST_FADE, ToastHost } from './ToastHost';

const TOAST_DURATION = 2500;
const LONGEST_DURATION = 6000;
const DURATION_PER_CHARACTER = 60;

/** How long a message stays: long enough to be read. */
export function getToastDuration(message: string): number {
  return Math.min(LONGEST_DURATION, Math.max(TOAST_DURATION, DURATION_PER_CHARACTER * message.length));
}

/** The whole app shows one toast at a time. A new one replaces it. What an account began tells nothing after its end. */
export function ToastProvider({ children }: { children: ReactNode }) {
  const [toast, show] = useCurrentToast();
  const [top, register] = usePlacements();
  const current = useMemo(() => ({ toast, top }), [toast, top]);
  return (
    <ShowToastContext value={show}>
      <RegisterPlacementContext value={register}>
        <CurrentToastContext value={current}>
          {children}
          {toast && !top?.inline ? (
            <ToastHost bottom={top?.bottom ?? 0} message={toast.message} visible={toast.visible} />
          ) : null}
        </CurrentToastContext>
      </RegisterPlacementContext>
    </ShowToastContext>
  );
}

function useCurrentToast() {
  const [toast, setToast] = useState<Toast | null>(null);

  useEffect(() => {
    if (!toast) return;
    if (toast.visible) AccessibilityInfo.announceForAccessibility(toast.message);
    const isSame = (current: Toast | null) => current?.id === toast.id;
    const timer = setTimeout(
      () => setToast((current) => (isSame(current) ? (toast.visible ? { ...toast, visible: false } : null) : current)),
      toast.visible ? getToastDuration(toast.message) : TOAST_FADE,
    );
    return () => clearTimeout(timer);
  }, [toast]);

  const account = useAccountScope();
  const show = useCallback(
    (message: string) => {
      if (!account.isOver()) setToast((current) => ({ id: (current?.id ?? 0) + 1, message, visible: true }));
    },
    [account],
  );
  return [toast, show] as const;
}

/**
 * Toasts appear at the place that registered last. A place that only changes its height keeps its position in the
 * list.
 */
function usePlacements() {
  const [placements, setPlacements] = useState<readonly Placement[]>([]);
  const register = useCallback<RegisterPlacement>((placement) => {
    setPlacements((all) =>
      all.some(({ id }) => id === placement.id)
        ? all.map((other) => (other.id === placement.id ? placement : other))
        : [...all, placement],
    );
    return () => setPlacements((all) => all.filter(({ id }) => id !== placement.id));
  }, []);
  return [placements.at(-1) ?? null, register] as const;
}

export function useToast(): (message: string) => void {
  const show = useContext(ShowToastContext);
  if (!show) throw new Error('useToast must be used inside ToastProvider');
  return show;
}

/** Confirms a copy to the clipboard, unless the system already does. */
export function useCopiedToast(): (message: string) => void {
  const show = useToast();
  return useCallback(
    (message: string) => {
      if (!systemConfirmsClipboardCopy()) show(message);
    },
    [show],
  );
}

/** Android shows its own confirmation from API level 33 on. */
function systemConfirmsClipboardCopy(): boolean {
  return typeof Platform.Version === 'number' && Platform.Version >= 33;
}
