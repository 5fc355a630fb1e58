import { NavigationContext } from 'expo-router/react-navigation';
import { useCallback, useContext, useEffect, useState } from 'react';
import { createScope, type Scope } from '@/core/scope';

/**
 * Gives the scope of the page as the listener has it before them now. It ends when another page opens, or when the
 * caller goes.
 */
export function usePageScope(): () => Scope {
  const navigation = useContext(NavigationContext);
  const [visit] = useState<{ scope: ReturnType<typeof createScope> | null }>(() => ({ scope: null }));
  useEffect(() => {
    const end = () => {
      visit.scope?.end();
      visit.scope = null;
    };
    const stopWatching = navigation?.addListener('blur', end);
    return () => {
      stopWatching?.();
      end();
    };
  }, [navigation, visit]);
  return useCallback(() => (visit.scope ??= createScope()), [visit]);
}
