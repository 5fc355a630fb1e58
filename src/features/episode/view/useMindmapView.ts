import { useCallback, useMemo, useState } from 'react';
import { useWindowClass } from '@/ui/layout/environment';
import { getInitialMindmapView, mindmapGraphAvailable, type MindmapViewMode } from '@/ui/layout/mindmapView';
import { useMindmapViewPreference } from '@/ui/reading/ReadingPreferencesProvider';

/** Graph or tree: as stored, until the listener picks one here. A window too small for the graph has the tree. */
export function useMindmapView() {
  const windowClass = useWindowClass();
  const { mindmapView: stored, mindmapViewLoaded, setMindmapView } = useMindmapViewPreference();
  const isGraphAvailable = mindmapGraphAvailable(windowClass);
  const [state, setState] = useState(() => ({
    /** A page that opened in a small window keeps its tree when the window grows. */
    followsStored: isGraphAvailable,
    view: getInitialMindmapView(stored, windowClass),
  }));

  const settled =
    state.followsStored && isGraphAvailable && mindmapViewLoaded ? stored : isGraphAvailable ? state.view : 'tree';
  if (settled !== state.view) setState({ ...state, view: settled });

  const pickView = useCallback(
    (view: MindmapViewMode) => {
      setState({ followsStored: false, view });
      setMindmapView(view);
    },
    [setMindmapView],
  );
  return useMemo(() => ({ isGraphAvailable, pickView, view: settled }), [isGraphAvailable, pickView, settled]);
}

export type MindmapView = ReturnType<typeof useMindmapView>;
