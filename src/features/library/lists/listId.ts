/** The id of a list in an address; null when it is none, so that nothing is asked of the service. */
export function readListId(param: string | string[] | undefined): number | null {
  return typeof param === 'string' && /^\d+$/.test(param) ? Number(param) : null;
}
