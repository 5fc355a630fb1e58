/*
 * Defines the stored state of one account and creates it with its defaults.
 */
import type { AccessToken, AccountSettings, ProfileReply } from '@/core/client/records/account';
import type { RegisteredDevice } from '@/core/client/paths/account';

export interface AccountState {
  password: string;
  profile: NonNullable<ProfileReply['userProfile']>;
  settings: AccountSettings;
  /** The service refuses to delete this account. */
  isHeld: boolean;
  isDeleted: boolean;
  accessTokens: AccessToken[];
  devices: RegisteredDevice[];
}

/**
 * `openService.ts` signs in with the same text, so change both together.
 */
const SAMPLE_PASSWORD = 'Listen123';
/**
 * Builds new objects and arrays at each call, so accounts share none of them.
 */
export const createAccountState = (profile: AccountState['profile'], isHeld = false): AccountState => ({
  password: SAMPLE_PASSWORD,
  profile,
  settings: {},
  isHeld,
  isDeleted: false,
  accessTokens: [],
  devices: [],
});
