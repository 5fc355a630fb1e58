import { useCallback, useMemo, useState } from 'react';
import type { BottomSheetEdge } from './sheetContext';

/** Registers which part of the sheet adds the bottom inset, so that it is added exactly once. */
export function useEdgeClaims(inset: number): { edge: BottomSheetEdge; isClaimed: boolean } {
  const [claims, setClaims] = useState({ footer: 0, scroll: 0 });

  const register = useCallback((kind: 'footer' | 'scroll') => {
    const changeBy = (amount: number) => setClaims((all) => ({ ...all, [kind]: all[kind] + amount }));
    changeBy(1);
    return () => changeBy(-1);
  }, []);

  const footers = claims.footer;
  const edge = useMemo(() => ({ footers, inset, register }), [footers, inset, register]);
  return { edge, isClaimed: footers + claims.scroll > 0 };
}
