import {
  anyId,
  flag,
  map,
  nullable,
  nullish,
  optional,
  orElse,
  record,
  text,
  textId,
  type Shape,
  type Shaped,
} from '../shapes';

export type ConnectionProvider = 'notion' | 'readwise' | 'obsidian';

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
/** Read field by field where it is used: what still makes sense of an old one must not get lost. */
const notionConfiguration: Shape<NotionConfiguration> = (value) => value as NotionConfiguration;

/** Any entry or field may be missing. A service is connected only when `hasAK` is true. */
export const userConnections = record({
  notion: optional(
    record({
      hasAK: optional(flag),
      autoSendClips: optional(flag),
      config: nullish(notionConfiguration),
      meta: optional(record({ workspace_name: optional(text) })),
    }),
  ),
  readwise: optional(record({ hasAK: optional(flag), autoSendClips: optional(flag) })),
  obsidian: optional(
    record({
      hasAK: optional(flag),
      autoSendClips: optional(flag),
      meta: optional(record({ vaultName: optional(text), lastSyncedAt: optional(text) })),
    }),
  ),
});
export type UserConnections = Shaped<typeof userConnections>;

export const notionDatabase = record({
  id: textId,
  title: text,
  properties: orElse(map(record({ name: text, type: text /* title, rich_text, select, date, url, … */ })), () => ({})),
});
export type NotionDatabase = Shaped<typeof notionDatabase>;

export const connectedApp = record({
  id: anyId,
  clientName: text,
  clientBrand: nullable(text) /* "claude", "openai", "zed" */,
  createdAt: text,
  lastUsedAt: nullable(text),
});
export type ConnectedApp = Shaped<typeof connectedApp>;
