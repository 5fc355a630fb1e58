/**
 * The seeds of a random test: 1 to `count`. `SEEDS=9000-9300 npx jest src/playback/places/storm --silent` runs many
 * others, which finds rare faults.
 */
export function getSeeds(count: number): number[] {
  const [first = 1, last = count] = process.env.SEEDS?.split('-').map(Number) ?? [];
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
}
