/*
 * Connects the account with other services and lists the apps that have access to it. The ways in
 * differ: Readwise takes an access token directly, while Notion first gives a url for a state and
 * later takes the code that comes back. For Obsidian the service itself issues the code.
 * Disconnecting and automatic sending work the same for any ConnectionProvider.
 */
import type { Ack, Call, None, Send } from '../call';
import type { RecordId, ReplyEnvelope } from '../records/common';
import {
  connectedApp,
  notionDatabase,
  userConnections,
  type ConnectedApp,
  type ConnectionProvider,
  type NotionConfiguration,
  type NotionDatabase,
  type UserConnections,
} from '../records/connections';
import { accepted, type Replies } from '../replies';
import { list, map, record, textId } from '../shapes';

/** The services that clips and episodes are sent to, and the apps that may read the account. */
export interface ConnectionPaths {
  '/api/user/connections': { get: Call<None, UserConnections> };
  '/api/user/connections/ak': { post: Send<None, { accessToken: string; provider: 'readwise' }, Ack> };
  '/api/user/connections/disconnect': { post: Send<None, { provider: ConnectionProvider }, Ack> };
  '/api/user/connections/config': { post: Send<None, { config: NotionConfiguration; provider: 'notion' }, Ack> };
  '/api/user/connections/clip-auto-send': { post: Send<None, { enabled: boolean; provider: ConnectionProvider }, Ack> };
  '/api/user/connections/notion/databases': { get: Call<None, Record<string, NotionDatabase>> };
  '/api/user/connections/notion/authorize': { get: Call<{ query: { state: string } }, { url: string }> };
  '/api/no-auth/connect/notion': { post: Send<None, { code: string }, ReplyEnvelope> };
  '/api/user/connections/obsidian/authorize': {
    /**
     * Both fields may be null or left out, so a request without a vault name is valid. The code in
     * the reply is required.
     */
    post: Send<None, { challenge?: string | null; vaultName?: string | null }, { code: string }>;
  };
  '/api/user/mcp/connected-apps': { get: Call<None, ConnectedApp[]> };
  '/api/user/mcp/connected-apps/{id}': { delete: Call<{ path: { id: RecordId } }, Ack> };
}

/**
 * Databases are read as a map, so their keys come from the service and aren't known to the
 * compiler. The calls that change a connection answer with Ack and have no entry, except
 * connect/notion, whose envelope is checked with `accepted`.
 */
export const connectionReplies: Replies<ConnectionPaths> = {
  '/api/user/connections': { get: userConnections },
  '/api/user/connections/notion/databases': { get: map(notionDatabase) },
  '/api/user/connections/notion/authorize': { get: record({ url: textId }) },
  '/api/no-auth/connect/notion': { post: accepted },
  '/api/user/connections/obsidian/authorize': { post: record({ code: textId }) },
  '/api/user/mcp/connected-apps': { get: list(connectedApp) },
};
