/** A browser's `fetch` needs no help. */
export {};
