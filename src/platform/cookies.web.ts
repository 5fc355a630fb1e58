/** A browser keeps them for its page, out of the script's reach. */
export async function clearCookies(): Promise<void> {}
