// The files of the browser build, stored in IndexedDB. An index of all paths is kept in memory, for functions that must
// return at once. Names and contents are stored separately, so that a rename copies no data.

/** A stored content. The Blob is only a reference: the data stays on disk. */
type Content = { id: string; blob: Blob; url?: string };
/** `content` is null for a directory. */
export type FileEntry = { content: Content | null; time: number };
type StoredEntry = { contentId: string | null; time: number };

const DATABASE = 'files';
const VERSION = 2; // version 1 stored contents by name

const entries = new Map<string, FileEntry>();
let database: IDBDatabase;

/** Must be awaited before any other function of this file is called. */
export async function openFiles(): Promise<void> {
  const opening = indexedDB.open(DATABASE, VERSION);
  opening.onupgradeneeded = () => {
    for (const name of opening.result.objectStoreNames) opening.result.deleteObjectStore(name);
    opening.result.createObjectStore('entries');
    opening.result.createObjectStore('contents');
  };
  database = await getResult(opening);
  const transaction = database.transaction(['entries', 'contents']);
  const [paths, stored, ids, blobs] = await Promise.all([
    getResult(transaction.objectStore('entries').getAllKeys()),
    getResult<StoredEntry[]>(transaction.objectStore('entries').getAll()),
    getResult(transaction.objectStore('contents').getAllKeys()),
    getResult<Blob[]>(transaction.objectStore('contents').getAll()),
  ]);
  const contents = new Map(ids.map((id, index) => [id, { id: String(id), blob: blobs[index]! }]));
  paths.forEach((path, index) => {
    const { contentId, time } = stored[index]!;
    const content = contentId === null ? null : contents.get(contentId);
    if (content !== undefined) entries.set(String(path), { content, time });
  });
  for (const root of ['/document', '/cache']) if (!entries.has(root)) await putDirectory(root);
}

export const findEntry = (path: string): FileEntry | undefined => entries.get(path);
export const findBlob = (path: string): Blob | undefined => entries.get(path)?.content?.blob;

/** All entries at and below a path. */
export const listBelow = (path: string): [string, FileEntry][] =>
  [...entries].filter(([other]) => other === path || other.startsWith(`${path}/`));

export const putDirectory = (path: string): Promise<void> => change([[path, null]]);

/** If the disk is full, it rejects and the old file stays. */
export const putFile = (path: string, blob: Blob): Promise<void> => change([[path, { id: crypto.randomUUID(), blob }]]);

export const removeBelow = (path: string): Promise<void> =>
  change(listBelow(path).map(([other]) => [other, undefined]));

/** In one transaction: if the page is closed meanwhile, the old or the new state remains. */
export const moveBelow = (from: string, to: string): Promise<void> =>
  change([
    ...listBelow(to).map(([path]) => [path, undefined] as const),
    ...listBelow(from).map(([path]) => [path, undefined] as const),
    ...listBelow(from).map(([path, { content }]) => [to + path.slice(from.length), content] as const),
  ]);

/** An address with which the browser can load a stored file. Other addresses are returned unchanged. */
export function browserUrl(uri: string): string {
  const content = uri.startsWith('file:') ? entries.get(toPath(uri))?.content : null;
  return content ? (content.url ??= URL.createObjectURL(content.blob)) : uri;
}

export const toPath = (uri: string): string => decodeURIComponent(new URL(uri).pathname).replace(/\/+$/, '');
export const toUri = (path: string): string => `file://${path.split('/').map(encodeURIComponent).join('/')}`;
export const getParent = (path: string): string => path.slice(0, path.lastIndexOf('/'));

/** Changes the index at once, then IndexedDB in one transaction. `undefined` removes a path. */
async function change(changes: (readonly [path: string, content: Content | null | undefined])[]): Promise<void> {
  const before = new Map(changes.map(([path]) => [path, entries.get(path)]));
  const transaction = database.transaction(['entries', 'contents'], 'readwrite');
  const [storedEntries, contents] = [transaction.objectStore('entries'), transaction.objectStore('contents')];
  const time = Date.now();
  for (const [path, content] of changes) {
    if (content === undefined) {
      entries.delete(path);
      storedEntries.delete(path);
    } else {
      entries.set(path, { content, time });
      storedEntries.put({ contentId: content?.id ?? null, time } satisfies StoredEntry, path);
    }
  }
  const after = new Map(changes.map(([path]) => [path, entries.get(path)]));
  const isKept = (content: Content, among: Map<string, FileEntry | undefined>) =>
    [...among.values()].some((entry) => entry?.content === content);
  for (const entry of after.values())
    if (entry?.content && !isKept(entry.content, before)) contents.put(entry.content.blob, entry.content.id);
  for (const entry of before.values())
    if (entry?.content && !isKept(entry.content, after)) contents.delete(entry.content.id);

  try {
    await new Promise<void>((resolve, reject) => {
      transaction.oncomplete = () => resolve();
      transaction.onabort = () => reject(transaction.error ?? new Error('The file could not be stored'));
    });
  } catch (error) {
    for (const [path, entry] of before) {
      if (entries.get(path) !== after.get(path)) continue; // changed again meanwhile
      if (entry) entries.set(path, entry);
      else entries.delete(path);
    }
    throw error;
  }
  for (const entry of before.values())
    if (entry?.content?.url && !isKept(entry.content, after)) URL.revokeObjectURL(entry.content.url);
}

function getResult<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}
