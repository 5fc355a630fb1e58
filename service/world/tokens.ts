import { createHmac, randomUUID, timingSafeEqual } from 'node:crypto';

const HOUR = 3600;
const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

type TokenUse = 'access' | 'refresh' | 'authorization';
interface TokenClaims {
  use: TokenUse;
  sub: string;
  email: string;
  exp: number;
  /** Only in authorisation codes: the hash that the verifier must match. */
  challenge?: string;
}

/** Signed tokens. A later run with the same key accepts them, so a restart signs nobody out. */
export function createTokenSigner(key: string) {
  const sign = (text: string) => createHmac('sha256', key).update(text).digest('base64url');
  return {
    issue(use: TokenUse, { id, email }: { id: string; email: string }, challenge?: string): string {
      const issuedAt = Math.floor(Date.now() / 1000);
      const lifetime = { access: HOUR, refresh: 90 * 24 * HOUR, authorization: 300 }[use];
      const claims = {
        aud: 'authenticated',
        role: 'authenticated',
        sub: id,
        email,
        use,
        iat: issuedAt,
        exp: issuedAt + lifetime,
        jti: randomUUID(),
        challenge,
      };
      const text = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
      return `${text}.${sign(text)}`;
    },
    /** Null if the token is forged, expired or of another type. */
    read(use: TokenUse, token: string | null | undefined): TokenClaims | null {
      const [header, payload, signature, ...more] = (token ?? '').split('.');
      if (!header || !payload || !signature || more.length > 0) return null;
      const [expected, given] = [sign(`${header}.${payload}`), signature].map((text) => Buffer.from(text));
      if (expected!.length !== given!.length || !timingSafeEqual(expected!, given!)) return null;
      const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as TokenClaims;
      return claims.use === use && claims.exp > Date.now() / 1000 ? claims : null;
    },
  };
}

export type TokenSigner = ReturnType<typeof createTokenSigner>;
