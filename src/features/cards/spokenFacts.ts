/** What a screen reader says of a card: the facts that are there, in their order. */
export function joinFacts(...facts: (string | null | undefined | false)[]): string {
  return facts.filter(Boolean).join(', ');
}
