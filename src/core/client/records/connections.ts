import type { RecordId } from './common';

export type ConnectionProvider = 'notion' | 'readwise' | 'obsidian';
export type UserConnections = {
  // any entry or field may be missing; connected only when hasAK is true
  notion?: {
    hasAK?: boolean;
    autoSendClips?: boolean;
    config?: NotionConfiguration | null;
    meta?: { workspace_name?: string };
  };
  readwise?: { hasAK?: boolean; autoSendClips?: boolean };
  obsidian?: { hasAK?: boolean; autoSendClips?: boolean; meta?: { vaultName?: string; lastSyncedAt?: string } };
};
export type NotionConfiguration = {
  databaseId: string;
  fieldTypes: Record<string /* property */, string /* Notion type */>;
  fieldMappings: {
    episodeTitle: string;
    podcastTitle?: string;
    publishTime?: string;
    sonivexLink?: string;
    episodeOriginalLink?: string;
  };
  clipConfig?: {
    databaseId: string;
    fieldTypes: Record<string, string>;
    fieldMappings: {
      clipTitle: string;
      podcastTitle?: string;
      episodeTitle?: string;
      clipTime?: string;
      sonivexLink?: string;
    };
  };
};
export type NotionDatabase = {
  id: string;
  title: string;
  properties: Record<string /* name */, { name: string; type: string /* title, rich_text, select, date, url, … */ }>;
};
export type ConnectedApp = {
  id: RecordId;
  clientName: string;
  clientBrand: string | null /* "claude", "openai", "zed" */;
  createdAt: string;
  lastUsedAt: string | null;
};
