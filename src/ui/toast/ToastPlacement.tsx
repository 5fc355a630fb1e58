import { useContext, useEffect, useState } from 'react';
import { CurrentToastContext, RegisterPlacementContext } from './toastContext';
import { ToastHost } from './ToastHost';

type ToastPlacementProps = {
  /** Height of the bars at the bottom edge. The toast appears above them. */
  bottom?: number;
  enabled?: boolean;
  inline?: boolean;
};

let nextPlacementId = 1;

/** Makes this component the place for toasts while enabled; gives the id that its `ToastOutlet` needs. */
export function useToastPlacement({ bottom = 0, enabled = true, inline = false }: ToastPlacementProps = {}): number {
  const register = useContext(RegisterPlacementContext);
  const [id] = useState(() => nextPlacementId++);

  useEffect(() => {
    if (enabled) return register?.({ id, bottom: 0, inline });
  }, [register, id, enabled, inline]);

  // In an effect of its own: a new height must not move the place to the end of the list.
  useEffect(() => {
    if (enabled) register?.({ id, bottom, inline });
  }, [register, id, enabled, inline, bottom]);

  return id;
}

export function ToastPlacement(props: ToastPlacementProps) {
  useToastPlacement(props);
  return null;
}

/** Draws the toast inside a sheet or another layer while that layer's placement is the newest. */
export function ToastOutlet({ placementId }: { placementId: number }) {
  const { toast, top } = useContext(CurrentToastContext);
  if (!toast || top?.id !== placementId) return null;
  return <ToastHost bottom={top.bottom} message={toast.message} visible={toast.visible} />;
}
