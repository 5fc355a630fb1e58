type Metadata = Record<string, unknown>;

/** The fields of the signed-in account that are needed here. */
export type AvatarUser = {
  email?: string;
  user_metadata: Metadata;
  identities?: { identity_data?: Metadata }[];
};

const GITHUB_AVATARS = 'avatars.githubusercontent.com';
const GOOGLE_USER_CONTENT = '.googleusercontent.com';

/** The picture that the account's sign-in provider keeps, at the wanted size. Pictures of other hosts are never loaded. */
export function getUserAvatarUrl(user: AvatarUser | null, size = 128): string | null {
  if (!user) return null;
  const sources = [user.user_metadata, ...(user.identities ?? []).map((identity) => identity.identity_data)];
  for (const source of sources) {
    const address = readText(source, 'avatar_url') ?? readText(source, 'picture');
    const url = address && normalizeAvatarUrl(address, size);
    if (url) return url;
  }
  return null;
}

/** First letter of the name or e-mail address. */
export function getUserAvatarFallback(user: AvatarUser | null): string {
  const name = readText(user?.user_metadata, 'full_name') ?? readText(user?.user_metadata, 'name') ?? user?.email;
  const [first] = name?.trim() ?? '';
  return first?.toUpperCase() ?? '?';
}

function readText(source: Metadata | undefined, key: string): string | null {
  const value = source?.[key];
  return (typeof value === 'string' && value.trim()) || null;
}

function normalizeAvatarUrl(address: string, size: number): string | null {
  const url = parseUrl(address);
  if (url?.protocol !== 'https:') return null;
  if (url.hostname === GITHUB_AVATARS) {
    url.searchParams.set('s', String(size));
    return url.href;
  }
  if (!url.hostname.endsWith(GOOGLE_USER_CONTENT)) return null;
  const sized = url.pathname.replace(/=s\d+(-c)?$/, '');
  if (sized !== url.pathname || !sized.includes('=')) url.pathname = `${sized}=s${size}-c`;
  return url.href;
}

function parseUrl(address: string): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}
