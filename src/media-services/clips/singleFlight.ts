/**
 * Lets `round` run once at a time. However often it is asked for meanwhile, one more round follows. Its failure ends
 * the run and reaches who began it.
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
