import { hashName } from '../artwork/hashName';

/** The same hue stands at the same place in both lists. */
export const SPEAKER_COLORS = {
  light: ['#FECDD3', '#FED7AA', '#D9F99D', '#A5F3FC', '#C7D2FE', '#F5D0FE', '#FDE68A'],
  dark: ['#881337', '#7C2D12', '#365314', '#164E63', '#312E81', '#701A75', '#78350F'],
};
const COLOR_COUNT = SPEAKER_COLORS.light.length;

/** The colour that a name has by itself; beside other speakers it may have to give way. */
export function getOwnColorIndex(name: string): number {
  return hashName(name) % COLOR_COUNT;
}

/** Up to seven speakers of one episode never share a colour. */
export function assignSpeakerColorIndexes(names: Iterable<string>): Map<string, number> {
  const indexes = new Map<string, number>();
  const taken = new Set<number>();
  for (const name of names) {
    if (indexes.has(name)) continue;
    let index = getOwnColorIndex(name);
    while (taken.size < COLOR_COUNT && taken.has(index)) index = (index + 1) % COLOR_COUNT;
    indexes.set(name, index);
    taken.add(index);
  }
  return indexes;
}
