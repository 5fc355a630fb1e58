/** Asks the transcript to show a moment. */
export type TranscriptLocateRequest = {
  /** -1 for the request of the address that opened the page; then 1, 2, 3 … A new one is a new request. */
  nonce: number;
  /** On the transcript's clock. */
  seconds: number;
  /** Show what is heard instead, and follow it. */
  followPlayback?: boolean;
};

/** Returns whether the moment is of its episode. */
type Listener = (episodeId: string, seconds: number) => boolean;
const listeners = new Set<Listener>();

/** For the open pages of episodes. Each looks for its own. */
export function subscribeTranscriptLocate(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** For whatever leads to a moment of an episode. Returns whether a page of that episode is open and shows it. */
export function requestTranscriptLocate(episodeId: string, seconds: number): boolean {
  return Array.from(listeners, (listener) => listener(episodeId, seconds)).includes(true);
}
