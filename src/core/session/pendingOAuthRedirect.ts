let pendingPrefix: string | null = null;

/** Marks `prefix` as the address that an in-app browser waits for while `work` runs. */
export async function withPendingOAuthRedirect<Result>(prefix: string, work: () => Promise<Result>): Promise<Result> {
  pendingPrefix = prefix;
  try {
    return await work();
  } finally {
    pendingPrefix = null;
  }
}

/** Whether the in-app browser takes this incoming link, so that the router leaves it alone. */
export const isPendingOAuthRedirect = (url: string): boolean => pendingPrefix !== null && url.startsWith(pendingPrefix);
