/**
 * Runs `round`, never two at a time. Calls during a round lead to exactly one more. An error ends the run and rejects
 * the call that started it.
 */
export function createSingleFlight(round: () => Promise<void>, mayGoOn: () => boolean): () => Promise<void> {
  let isRunning = false;
  let isWanted = false;
  return async () => {
    isWanted = true;
    if (isRunning) return;
    isRunning = true;
    try {
      while (isWanted) {
        isWanted = false;
        await round();
        if (!mayGoOn()) return;
      }
    } finally {
      isRunning = false;
    }
  };
}
