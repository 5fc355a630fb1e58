/*
 * Describes the replies about a listener's account: sign-in tokens, settings, announcements,
 * profile, access tokens and app releases. Each record reads a reply at run time, and the type
 * beside it is derived from it, so a changed field changes both. PushDevice and HostedUser are
 * types alone and check nothing at run time.
 */
import { anyId, flag, list, nullish, oneOf, optional, record, text, textId, type Shaped } from '../shapes';
import { languageValues } from './common';

export const authTokens = record({ accessToken: textId, refreshToken: textId });
export type AuthTokens = Shaped<typeof authTokens>;

/**
 * Every setting may be undefined, which is not the same as off. In 'td/ss', ["episodes",
 * "-latest"] means episodes on and latest off; the entries are read as plain texts, so unknown
 * names come through.
 */
export const accountSettings = record({
  't/ad': optional(oneOf([...languageValues, 'Disabled'])),
  't/to': optional(flag),
  hp: optional(oneOf(['Library', 'Trending'])),
  'pb/ka': optional(flag),
  'td/ss': optional(
    list(text),
  ) /* collections foryou mypodcasts myepisodes episodes podcasts latest; "-" in front = off */,
});
export type AccountSettings = Shaped<typeof accountSettings>;

export const announcement = record({
  id: anyId,
  tone: text /* "critical" | "warning" | "info" */,
  title: text,
  summary: text,
});

/** Both objects come signed out, too. */
export const configReply = record({
  platform: record({
    announcement: nullish(announcement),
    disableYouTubeTranscribe: optional(flag),
    clipCreationIdempotency: optional(flag),
    clipEpisodeWait: optional(flag),
  }),
  user: record({ settings: accountSettings }),
});
export type ConfigReply = Shaped<typeof configReply>;

/**
 * Label and address are optional separately, so one can come without the other.
 */
export const announcementDetail = record({ bodyMarkdown: text, ctaLabel: optional(text), ctaUrl: optional(text) });
export type AnnouncementDetail = Shaped<typeof announcementDetail>;

export const profileReply = record({
  language: optional(text) /* read only when Language is absent */,
  userProfile: optional(
    record({
      UserName: nullish(text),
      Notification: optional(flag),
      Language: optional(text) /* one of five, any other = "All" */,
    }),
  ),
});
export type ProfileReply = Shaped<typeof profileReply>;

export const accessToken = record({
  Id: anyId,
  Name: text /* "" = untitled */,
  CreatedAt: text,
  Active: flag,
  MaskedToken: text,
});
export type AccessToken = Shaped<typeof accessToken>;

/**
 * Whoever builds this must keep to the formats, as the type accepts any string.
 */
export type PushDevice = {
  installationId: string /* UUID */;
  environment: 'production' | 'beta';
  revocationKey: string; /* 64 hex */
};

/**
 * Compare version and build by number: as texts, "1.10.0" sorts before "1.9.0" and "100" before
 * "99".
 */
export const androidRelease = record({
  version: text /* "1.4.0" */,
  build: text /* digits, as text */,
  changelog: text /* markdown */,
  downloadUrl: text,
});
export type AndroidRelease = Shaped<typeof androidRelease>;

/**
 * A picture may be in an identity or in user_metadata, under either of two names, or nowhere.
 */
export type HostedUser = {
  id: string;
  email?: string;
  identities?: { identity_data?: { avatar_url?: string; picture?: string } }[];
  user_metadata: { name?: string; full_name?: string; avatar_url?: string; picture?: string };
};
