/** Whether an episode's title or podcast holds the text. For lists that the service doesn't search. */
export function matchesLibrarySearch(
  { Title, PodName }: { Title: string | null; PodName: string },
  search: string,
): boolean {
  const wanted = search.trim().toLocaleLowerCase();
  return [Title, PodName].some((text) => text?.toLocaleLowerCase().includes(wanted)) || wanted === '';
}
