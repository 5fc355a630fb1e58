import { createContext } from 'react';

export type Toast = { id: number; message: string; visible: boolean };

/** A place where toasts can show. `inline` places draw the toast themselves, through a `ToastOutlet`. */
export type Placement = { id: number; bottom: number; inline: boolean };

export type RegisterPlacement = (placement: Placement) => () => void;

// Three contexts, so that components that only show toasts or reserve room do not render again with each toast.
export const ShowToastContext = createContext<((message: string) => void) | null>(null);
export const RegisterPlacementContext = createContext<RegisterPlacement | null>(null);
export const CurrentToastContext = createContext<{ toast: Toast | null; top: Placement | null }>({
  toast: null,
  top: null,
});
