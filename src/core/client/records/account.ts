import type { LanguageValue, RecordId } from './common';

export type AuthTokens = { accessToken: string; refreshToken: string };
export type ConfigReply = {
  // both objects are needed, signed out too
  platform: {
    announcement?: {
      id: RecordId;
      tone: string /* "critical" | "warning" | "info" */;
      title: string;
      summary: string;
    } | null;
    disableYouTubeTranscribe?: boolean;
    clipCreationIdempotency?: boolean;
    clipEpisodeWait?: boolean;
  };
  user: { settings: AccountSettings };
};
export type AccountSettings = {
  't/ad'?: LanguageValue | 'Disabled';
  't/to'?: boolean;
  hp?: 'Library' | 'Trending';
  'pb/ka'?: boolean;
  'td/ss'?: string[]; /* collections foryou mypodcasts myepisodes episodes podcasts latest; "-" in front = off */
};
export type AnnouncementDetail = { bodyMarkdown: string; ctaLabel?: string; ctaUrl?: string };
export type ProfileReply = {
  language?: string /* read only when Language is absent */;
  userProfile?: {
    UserName?: string | null;
    Notification?: boolean;
    Language?: 'All' | 'English' | 'Chinese' | 'Japanese' | 'Korean';
  };
};
export type AccessToken = {
  Id: RecordId;
  Name: string /* "" = untitled */;
  CreatedAt: string;
  Active: boolean;
  MaskedToken: string;
};
export type PushDevice = {
  installationId: string /* UUID */;
  environment: 'production' | 'beta';
  revocationKey: string; /* 64 hex */
};
export type AndroidRelease = {
  version: string /* "1.4.0" */;
  build: string /* digits, as text */;
  changelog: string /* markdown */;
  downloadUrl: string;
};
export type HostedUser = {
  id: string;
  email?: string;
  identities?: { identity_data?: { avatar_url?: string; picture?: string } }[];
  user_metadata: { name?: string; full_name?: string; avatar_url?: string; picture?: string };
}; //
