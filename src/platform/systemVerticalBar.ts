/** The edge at which the system shows a vertical bar of its own. No library reports it yet, so there is none. */
export function useSystemVerticalBar(): 'leading' | 'trailing' | null {
  return null;
}
