/** Gives random numbers between 0 and 1 (Park and Miller's generator). The same seed gives the same numbers. */
export function createRandom(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

/**
 * The seeds of a random test: 1 to `count`. `SEEDS=9000-9300 npx jest src/playback/places/storm --silent` runs many
 * others, which finds rare faults.
 */
export function getSeeds(count: number): number[] {
  const [first = 1, last = count] = process.env.SEEDS?.split('-').map(Number) ?? [];
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
}
