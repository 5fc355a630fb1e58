/** The browser build reports nothing. */
export async function enableCrashReports(): Promise<void> {}
export function reportCrash(_error: Error): void {}
