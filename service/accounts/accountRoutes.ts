import type { Routes } from '../http/calls';
import { Failure } from '../http/replies';

const LONGEST_NAME = 30;

export const accountRoutes = {
  '/api/user/delete': {
    delete: ({ listener, query }) => {
      if (listener.account.isHeld) throw new Failure(409, { message: 'This account cannot be deleted right now.' });
      if (query.email !== listener.email)
        throw new Failure(400, { message: 'This is the address of another account.' });
      listener.account.isDeleted = true;
    },
  },
  '/api/user/profile': {
    get: ({ listener }) => ({ userProfile: listener.account.profile }),
    put: ({ listener, body: { userProfile } }) => {
      // The app sends camel case names and reads Pascal case names.
      const { profile } = listener.account;
      if ('username' in userProfile) {
        if (userProfile.username.length > LONGEST_NAME) throw new Failure(400, { message: 'This name is too long.' });
        profile.UserName = userProfile.username;
      } else if ('language' in userProfile) profile.Language = userProfile.language as typeof profile.Language;
      else profile.Notification = userProfile.notification;
    },
  },
} satisfies Routes;
