import { createContext } from 'react';

export type Toast = { id: number; message: string; visible: boolean };

/** A place where toasts can show. `inline` places draw the toast themselves, through a `ToastOutlet`. */
export type Placement = { id: number; bottom: number; inline: boolean };

export type RegisterPlacement = (placement: Placement) => () => void;

// Three contexts: whoever only shows toasts, or only makes room for them, does not render again when one comes or goes.
export const ShowToastContext = createContext<((message: string) => void) | null>(null);
export const RegisterPlacementContext = createContext<RegisterPlacement | null>(null);
export const CurrentToastContext = createContext<{ toast: Toast | null; top: Placement | null }>({
  toast: null,
  top: null,
});
