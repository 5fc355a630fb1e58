let pendingPrefix: string | null = null;

/** While `work` runs, links that begin with `prefix` belong to the in-app browser. */
export async function withPendingOAuthRedirect<Result>(prefix: string, work: () => Promise<Result>): Promise<Result> {
  pendingPrefix = prefix;
  try {
    return await work();
  } finally {
    pendingPrefix = null;
  }
}

/** Whether the in-app browser waits for this link. The router must ignore it then. */
export const isPendingOAuthRedirect = (url: string): boolean => pendingPrefix !== null && url.startsWith(pendingPrefix);
