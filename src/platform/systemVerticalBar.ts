/** The edge at which the system shows a vertical bar. Always null: no library reports it yet. */
export function useSystemVerticalBar(): 'leading' | 'trailing' | null {
  return null;
}
