const asName = (value: unknown): string => (typeof value === 'string' ? value.trim() : '');

/** What to call the signed-in listener: the profile's name, the account's, or what the caller falls back to. */
export function getProfileDisplayName(
  profileName: string | null | undefined,
  accountName: unknown,
  fallback: string | null | undefined,
  secondFallback: string,
): string {
  return asName(profileName) || asName(accountName) || (fallback ?? secondFallback);
}
