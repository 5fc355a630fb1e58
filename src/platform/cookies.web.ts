/** A script can't delete all cookies of its page. */
export async function clearCookies(): Promise<void> {}
