/** Asks the transcript to show a moment. */
export type TranscriptLocateRequest = {
  /** -1 for a request in the page's address; then 1, 2, 3 … The same time with a new nonce is a new request. */
  nonce: number;
  /** On the transcript's clock. */
  seconds: number;
  /** Ignores `seconds`: shows what is heard, and follows it. */
  followPlayback?: boolean;
};

/** Returns true if the request is for its episode. */
type Listener = (episodeId: string, seconds: number) => boolean;
const listeners = new Set<Listener>();

/** For open episode pages. Each answers only requests for its own episode. */
export function subscribeTranscriptLocate(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Asks the open page of an episode to show a moment. Returns false if no such page is open. */
export function requestTranscriptLocate(episodeId: string, seconds: number): boolean {
  return Array.from(listeners, (listener) => listener(episodeId, seconds)).includes(true);
}
