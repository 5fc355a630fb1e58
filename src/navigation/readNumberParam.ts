/** The number in an address of the form "/lists/21"; null when it is none, so that nothing is asked of the service. */
export function readNumberParam(param: string | string[] | undefined): number | null {
  return typeof param === 'string' && /^\d+$/.test(param) ? Number(param) : null;
}
