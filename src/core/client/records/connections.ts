import { anyId, flag, map, nullable, nullish, optional, record, text, textId, type Shaped } from '../shapes';

export type ConnectionProvider = 'notion' | 'readwise' | 'obsidian';

/** Property of a Notion database → its type. */
const fieldTypes = map(text);

export const notionConfiguration = record({
  databaseId: text,
  fieldTypes,
  fieldMappings: record({
    episodeTitle: text,
    podcastTitle: optional(text),
    publishTime: optional(text),
    sonivexLink: optional(text),
    episodeOriginalLink: optional(text),
  }),
  clipConfig: optional(
    record({
      databaseId: text,
      fieldTypes,
      fieldMappings: record({
        clipTitle: text,
        podcastTitle: optional(text),
        episodeTitle: optional(text),
        clipTime: optional(text),
        sonivexLink: optional(text),
      }),
    }),
  ),
});
export type NotionConfiguration = Shaped<typeof notionConfiguration>;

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
  properties: map(record({ name: text, type: text /* title, rich_text, select, date, url, … */ })),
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
