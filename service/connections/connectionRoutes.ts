/*
 * Answers the requests that connect, configure and disconnect a listener's outside services, and
 * those that list and remove connected apps. The handlers work directly on the listener they are
 * given, so a change made by one request is what the next one sees. For Notion the order matters:
 * authorizing gives an address, connecting creates the connection, and only then can databases be
 * listed, a configuration saved and automatic sending of clips turned on. A step taken too early
 * throws a 409, while a code that Notion refuses comes back as a returned refusal.
 */
import { Failure, accept, refuse } from '../http/replies';
import type { Routes } from '../http/calls';
import type { NotionDatabase } from '@/core/client/records/connections';

/**
 * The delay handed to the world's clock before an Obsidian connection appears.
 */
const PAIRING = 3000;
/**
 * The one code that makes connecting Notion fail. Any other code is accepted.
 */
const REFUSED_CODE = 'nt-refused';
/**
 * Returns a key and value pair, which "as const" keeps as a fixed tuple, so that
 * Object.fromEntries can use it directly. The name appears twice on purpose: as the key and inside
 * the value.
 */
const property = (name: string, type: string) => [name, { name, type }] as const;
/**
 * Turns the pairs into an object keyed by property name, so two properties with the same name
 * would leave only the last one. A name such as "constructor" becomes an own key of that object
 * and hides the inherited one.
 */
const database = (id: string, title: string, ...properties: ReturnType<typeof property>[]): NotionDatabase => ({
  id,
  title,
  properties: Object.fromEntries(properties),
});

/** Special cases: a database without a title property, and a property named "constructor". */
const databases = [
  database(
    'db-episodes',
    'Episodes',
    property('Name', 'title'),
    property('Podcast', 'rich_text'),
    property('Published', 'date'),
    property('Sonivex', 'url'),
    property('Original', 'url'),
    property('constructor', 'rich_text'),
  ),
  database(
    'db-clips',
    'Clips',
    property('Moment', 'title'),
    property('Podcast', 'rich_text'),
    property('Episode', 'rich_text'),
    property('Time', 'rich_text'),
    property('Link', 'url'),
  ),
  database('db-plain', 'Shopping list', property('Amount', 'number'), property('Note', 'rich_text')),
];

/**
 * "satisfies" checks the handlers against Routes and still keeps the exact paths and handler types
 * of this object.
 */
export const connectionRoutes = {
  '/api/user/connections': { get: ({ listener }) => listener.connections },
  '/api/user/connections/ak': {
    post: ({ listener, body }) => {
      // Trimming comes first, so a token made only of spaces counts as empty, too.
      if (body.accessToken.trim() === '') throw new Failure(400, { message: 'This token is empty.' });
      // Only the fact that there is a token is kept, not the token. The whole entry is replaced,
      // so connecting again turns automatic sending off.
      listener.connections.readwise = { hasAK: true, autoSendClips: false };
    },
  },
  '/api/user/connections/disconnect': {
    post: ({ listener, body }) => {
      // Removes the entry instead of clearing hasAK, so a Notion configuration goes with it. Later
      // checks with "?.hasAK" find undefined and treat the service as not connected. Deleting an
      // entry that doesn't exist does nothing.
      delete listener.connections[body.provider];
    },
  },
  '/api/user/connections/config': {
    post: ({ listener, body }) => {
      // Also guards the assignment below, which needs an existing Notion entry to write to.
      if (!listener.connections.notion?.hasAK) throw new Failure(409, 'Connect Notion first.');
      // Replaces the configuration as a whole. Parts that the request leaves out are not merged in
      // from the old one.
      listener.connections.notion.config = body.config;
    },
  },
  '/api/user/connections/clip-auto-send': {
    post: ({ listener, body: { enabled, provider } }) => {
      const connection = listener.connections[provider];
      if (!connection?.hasAK) throw new Failure(409, 'Connect this service first.');
      // Only turning it on for Notion needs a database for clips. Turning it off works without
      // one, and the other providers need no more than a connection.
      if (enabled && provider === 'notion' && !listener.connections.notion?.config?.clipConfig) {
        throw new Failure(409, 'Choose a Notion database for clips first.');
      }
      // Writes to the entry inside listener.connections, so the change is stored without assigning
      // it back.
      connection.autoSendClips = enabled;
    },
  },
  '/api/user/connections/notion/databases': {
    get: ({ listener }) => {
      if (!listener.connections.notion?.hasAK) throw new Failure(409, 'Connect Notion first.');
      // Keyed by id, for example "db-clips" leads to the entry titled "Clips". Every connected
      // listener gets the same list.
      return Object.fromEntries(databases.map((entry) => [entry.id, entry]));
    },
  },
  '/api/user/connections/notion/authorize': {
    // Changes nothing on the listener; it only builds an address on the same origin as the
    // request. URLSearchParams encodes the state, so "a b" becomes "state=a+b" and can't break the
    // query.
    get: ({ origin, query }) => ({ url: `${origin}/local/notion?${new URLSearchParams({ state: query.state })}` }),
  },
  '/api/no-auth/connect/notion': {
    post: ({ listener, body }) => {
      // Returns before anything is written, so a refused code leaves an existing connection as it
      // was.
      if (body.code === REFUSED_CODE) return refuse('refused', 'Notion did not accept this code.');
      // A new connection starts without a configuration, and refuseExport answers "not-configured"
      // until one is saved. Connecting again therefore drops the earlier configuration. Without a
      // user name the workspace is called "My notes".
      listener.connections.notion = {
        hasAK: true,
        autoSendClips: false,
        config: null,
        meta: { workspace_name: `${listener.account.profile.UserName ?? 'My'} notes` },
      };
      return accept();
    },
  },
  '/api/user/connections/obsidian/authorize': {
    post: ({ world, listener, body }) => {
      // Soon after, the plugin in Obsidian uses the code.
      world.clock.after(PAIRING, () => {
        // Runs when the clock gets there, not during the request, so lastSyncedAt is the time of
        // pairing. The body is optional; without a vault name the vault is called "Notes".
        listener.connections.obsidian = {
          hasAK: true,
          autoSendClips: false,
          meta: { vaultName: body?.vaultName ?? 'Notes', lastSyncedAt: world.isoTime() },
        };
      });
      // The reply leaves before the connection exists. A client that reads the connections right
      // away doesn't see the new entry yet and has to ask again later.
      return { code: crypto.randomUUID() };
    },
  },
  '/api/user/mcp/connected-apps': { get: ({ listener }) => listener.connectedApps },
  '/api/user/mcp/connected-apps/{id}': {
    delete: ({ listener, path }) => {
      // Assigns a new array instead of changing the old one. An id that isn't in the list removes
      // nothing and raises no error.
      listener.connectedApps = listener.connectedApps.filter(({ id }) => id !== path.id);
    },
  },
} satisfies Routes;
