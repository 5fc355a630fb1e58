import { SaxesParser, type SaxesTagPlain } from 'saxes';
import type { OpmlEntry } from '@/core/client/records/imports';
import type { SlicedWork } from '@/core/slices';
import { parseWebUrl } from '../importableUrl';

export const OPML_MAX_FILE_SIZE = 5 * 1024 * 1024;
const MAX_FEEDS = 500;
const MAX_URL_LENGTH = 512;
const MAX_LABEL_LENGTH = 512;
const MAX_PATH_LENGTH = 1024;
/** Characters that are parsed between two chances to pause. */
const PIECE = 16 * 1024;

/** Each has its text in `opmlImport.fileErrors`. */
type OpmlErrorCode = 'tooLarge' | 'invalid-opml' | 'too-many-feeds' | 'empty-opml';

export class OpmlParseError extends Error {
  override name = 'OpmlParseError';
  constructor(readonly code: OpmlErrorCode) {
    super(code);
  }
}

export type OpmlFile = {
  /** Each feed once, in the order of the file. */
  entries: OpmlEntry[];
  duplicateCount: number;
};

/** Reads the feeds of an OPML file, in slices, since a file may have 5 MB. Throws an `OpmlParseError`. */
export function* parseOpml(text: string): SlicedWork<OpmlFile> {
  const feeds = createFeedCollector();
  const xml = text.trimStart(); // also removes a byte order mark
  // The parser refuses malformed text and unknown entities. It never reads a DTD, so no entity can grow.
  const parser = new SaxesParser({ position: false, xmlns: false });
  parser.on('error', () => {
    throw new OpmlParseError('invalid-opml');
  });
  parser.on('opentag', feeds.open);
  parser.on('closetag', feeds.close);
  for (let start = 0; start < xml.length; start += PIECE) {
    parser.write(xml.slice(start, start + PIECE));
    yield;
  }
  parser.close();
  return feeds.finish();
}

/** Where the parser is: outside the list of feeds, or in a group with this path. The list itself has the path "". */
type Place = { path: string } | 'root' | 'outside';

function createFeedCollector() {
  const places: Place[] = [];
  const entries = new Map<string, OpmlEntry>();
  let duplicateCount = 0;
  let hasBody = false;
  let hasTooMany = false;

  const addFeed = (address: string, path: string, outlineTitle: string | null) => {
    const feedUrl = normalizeFeedUrl(address);
    if (feedUrl === null) return;
    if (entries.has(feedUrl)) duplicateCount++;
    else if (entries.size === MAX_FEEDS) hasTooMany = true;
    else entries.set(feedUrl, { feedUrl, groupPath: path || null, outlineTitle });
  };

  const enter = (tag: SaxesTagPlain): Place => {
    const name = tag.name.toLowerCase();
    const parent = places.at(-1);
    if (parent === undefined) {
      if (name.replace(/^.*:/, '') !== 'opml') throw new OpmlParseError('invalid-opml');
      return 'root';
    }
    if (parent === 'root' && name === 'body' && !hasBody) {
      hasBody = true;
      return { path: '' };
    }
    if (typeof parent === 'string' || name !== 'outline') return 'outside';
    const address = findAttribute(tag, 'xmlurl');
    const label = getOutlineLabel(tag);
    if (address === undefined) return { path: joinPath(parent.path, label) };
    addFeed(address, parent.path, label);
    return 'outside';
  };

  return {
    open: (tag: SaxesTagPlain) => void places.push(enter(tag)),
    close: () => void places.pop(),
    finish: (): OpmlFile => {
      if (!hasBody) throw new OpmlParseError('invalid-opml');
      if (hasTooMany) throw new OpmlParseError('too-many-feeds');
      if (entries.size === 0) throw new OpmlParseError('empty-opml');
      return { entries: [...entries.values()], duplicateCount };
    },
  };
}

const joinPath = (path: string, label: string | null): string =>
  label === null ? path : `${path}${path && ' / '}${label}`.slice(0, MAX_PATH_LENGTH);

/** Apps write the names of attributes in different letter cases. */
const findAttribute = ({ attributes }: SaxesTagPlain, wanted: string): string | undefined =>
  Object.entries(attributes).find(([name]) => name.toLowerCase() === wanted)?.[1];

const getOutlineLabel = (tag: SaxesTagPlain): string | null =>
  (findAttribute(tag, 'text') ?? findAttribute(tag, 'title') ?? '').trim().slice(0, MAX_LABEL_LENGTH) || null;

/** The address in its standard form, so that the same feed is listed once. Null if the service can't use it. */
function normalizeFeedUrl(text: string): string | null {
  if (text.trim().length > MAX_URL_LENGTH) return null;
  const feedUrl = parseWebUrl(text)?.href.replace(/#.*$/s, '');
  return feedUrl && feedUrl.length <= MAX_URL_LENGTH ? feedUrl : null;
}
