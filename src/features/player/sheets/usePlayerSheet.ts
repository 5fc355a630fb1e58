import { useState } from 'react';

/**
 * Which sheet of the full player is open. A link, a tapped notification or another account may close the player behind
 * a sheet. The sheet then closes too: it would lie over the page that opens.
 */
export function usePlayerSheet<Sheet>(isPlayerOpen: boolean) {
  const [sheet, setSheet] = useState<Sheet | null>(null);
  if (!isPlayerOpen && sheet !== null) setSheet(null);
  return [sheet, setSheet] as const;
}
