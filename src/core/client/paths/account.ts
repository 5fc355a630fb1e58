/*
 * Declares the calls for signing in, the profile, settings, developer tokens and push devices, and
 * pairs them with the readers of their replies. AccountPaths gives the compiler the request and
 * answer of a path and method; accountReplies repeats the same keys at run time with the shape
 * that reads the answer. Both are merged into Paths and allReplies by path. A path listed in two
 * of the merged maps would keep only the later entry, so a path with several methods belongs in
 * one place.
 */
import type { Ack, Call, None, Send } from '../call';
import {
  accessToken,
  androidRelease,
  announcementDetail,
  authTokens,
  configReply,
  profileReply,
  type AccessToken,
  type AccountSettings,
  type AndroidRelease,
  type AnnouncementDetail,
  type AuthTokens,
  type ConfigReply,
  type ProfileReply,
  type PushDevice,
} from '../records/account';
import type { RecordId, ReplyEnvelope } from '../records/common';
import { accepted, type Replies } from '../replies';
import { flag, ifAny, list, record, textId } from '../shapes';

/**
 * Shared by the magic link, the forgotten password and the signed-in reset mail. The source is a
 * literal, so a caller can't leave it out or send another one.
 */
type Email = { email: string; source: 'android' };
/**
 * The new password goes inside `request`, next to the token that proves the reset, while `type`
 * stays outside.
 */
type PasswordReset = { request: { email: string; newPassword: string; token: string }; type: 'recovery' };
/**
 * At least one of the three fields is needed, so an empty change doesn't compile. The union
 * doesn't forbid two at once: an object with both username and language still fits.
 */
export type ProfileChange = { username: string } | { language: string } | { notification: boolean };
/**
 * Registering needs the account and token on top of PushDevice. Unregistering takes the bare
 * PushDevice on a no-auth path.
 */
export type RegisteredDevice = PushDevice & { accountId: string; token: string; platform: 'android' };

/** Sign-in, profile, settings, developer tokens, push and updates. */
export interface AccountPaths {
  '/api/no-auth/signin': { post: Send<None, { email: string; password: string }, ReplyEnvelope<AuthTokens>> };
  '/api/no-auth/magic-link': { post: Send<None, Email, ReplyEnvelope> };
  '/api/no-auth/email-otp': { post: Send<None, { email: string; otp: string }, ReplyEnvelope<AuthTokens | null>> };
  '/api/no-auth/forgot-password': { post: Send<None, Email, ReplyEnvelope> };
  /** No result: the address is confirmed, and nobody is signed in. */
  '/api/no-auth/verify-otp': {
    /**
     * Tokens may be null here as with email-otp, so a caller must check the result before it
     * treats anyone as signed in.
     */
    post: Send<None, { tokenHash: string; type: string }, ReplyEnvelope<AuthTokens | null>>;
  };
  '/api/no-auth/reset-password': { post: Send<None, PasswordReset, ReplyEnvelope> };
  '/api/user/reset-password-email': { post: Send<None, Email, ReplyEnvelope | null> };
  '/api/user/delete': { delete: Call<{ query: { email: string } }, Ack> };

  '/api/user/profile': {
    get: Call<None, ProfileReply>;
    /**
     * The answer is a mere Ack, not the changed profile. To learn the stored values, for instance
     * after a lost answer, use the get above.
     */
    put: Send<None, { userProfile: ProfileChange }, Ack>;
  };
  '/api/no-auth/config': { get: Call<None, ConfigReply> };
  '/api/user/config': { put: Send<None, { settings: AccountSettings }, Ack> };
  '/api/no-auth/announcement': { get: Call<{ query: { id: RecordId } }, ReplyEnvelope<AnnouncementDetail>> };
  '/api/no-auth/version': { get: Call<{ query: { _: number } }, unknown> };

  '/api/dev-manage/access-tokens': {
    get: Call<None, AccessToken[]>;
    /**
     * Answers with a bare string, not with an AccessToken record as in the list, so the list has
     * to be read again to show the new entry.
     */
    post: Send<None, { name?: string }, string>;
  };
  '/api/dev-manage/access-tokens/{id}': {
    put: Send<{ path: { id: RecordId } }, { active: boolean }, Ack>;
    /**
     * This path has no get, so whether a deletion has worked must be looked up in the list of
     * tokens.
     */
    delete: Call<{ path: { id: RecordId } }, Ack>;
  };

  '/api/user/notifications/device': { post: Send<None, { device: RegisteredDevice }, { registered: boolean }> };
  '/api/no-auth/notifications/unregister': { post: Send<None, { device: PushDevice }, Ack> };
  '/api/no-auth/version/apk': { get: Call<{ query: { channel: 'stable' | 'preview' } }, AndroidRelease> };
}

/**
 * Calls that answer with Ack have no entry here, and neither has the version lookup, whose answer
 * is typed unknown. Where the type above allows null, the entry must allow it as well: ifAny for
 * the tokens, mayBeEmpty for the reset mail.
 */
export const accountReplies: Replies<AccountPaths> = {
  '/api/no-auth/signin': { post: { result: authTokens } },
  '/api/no-auth/magic-link': { post: accepted },
  '/api/no-auth/email-otp': { post: { result: ifAny(authTokens) } },
  '/api/no-auth/forgot-password': { post: accepted },
  '/api/no-auth/verify-otp': { post: { result: ifAny(authTokens) } },
  '/api/no-auth/reset-password': { post: accepted },
  '/api/user/reset-password-email': { post: { ...accepted, mayBeEmpty: true } },
  '/api/user/profile': { get: profileReply },
  '/api/no-auth/config': { get: configReply },
  '/api/no-auth/announcement': { get: { result: announcementDetail } },
  '/api/dev-manage/access-tokens': { get: list(accessToken), post: textId },
  '/api/user/notifications/device': { post: record({ registered: flag }) },
  '/api/no-auth/version/apk': { get: androidRelease },
};
