import { randomBytes } from 'node:crypto';
import type { Routes } from '../http/calls';
import { Failure } from '../http/replies';
import type { Listener } from '../world/listener';

function findToken({ account }: Listener, id: string | number) {
  const token = account.accessTokens.find(({ Id }) => Id === id);
  if (!token) throw new Failure(404);
  return token;
}

/** Access tokens for a developer's own scripts. */
export const accessTokenRoutes = {
  '/api/dev-manage/access-tokens': {
    get: ({ listener }) => listener.account.accessTokens,
    post: ({ world, listener, body }) => {
      const token = `snx_${randomBytes(20).toString('hex')}`;
      listener.account.accessTokens.unshift({
        Id: world.createId(),
        Name: body?.name ?? '',
        CreatedAt: world.isoTime(),
        Active: true,
        MaskedToken: `${token.slice(0, 8)}…${token.slice(-4)}`,
      });
      return token;
    },
  },
  '/api/dev-manage/access-tokens/{id}': {
    put: ({ listener, path, body }) => {
      findToken(listener, path.id).Active = body.active;
    },
    delete: ({ listener, path }) => {
      const token = findToken(listener, path.id);
      if (token.Active) throw new Failure(409, { message: 'Disable this token first.' });
      listener.account.accessTokens = listener.account.accessTokens.filter((other) => other !== token);
    },
  },
} satisfies Routes;
