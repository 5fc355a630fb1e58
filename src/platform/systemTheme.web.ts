/** A page has no such bars. */
export function setSystemTheme(_theme: 'dark' | 'light' | null): void {}
