import type { NotionConfiguration, NotionDatabase } from '@/core/client/records/connections';
import { isRecord, readStringProperty } from '@/core/content/readProperty';

/** Episodes and clips each go into a database of their own, or into the same. */
export type NotionSide = 'episode' | 'clip';
type Sides = {
  episode: Omit<NotionConfiguration, 'clipConfig'>;
  clip: NonNullable<NotionConfiguration['clipConfig']>;
};
/** From the fields of Sonivex to the names of properties in Notion. */
export type FieldMappings = Readonly<Partial<Record<string, string>>>;

const text = { label: 'podcastTitle', types: ['rich_text', 'select'] } as const;
/** What can be written into a database, and into which types of properties. The first field is required. */
export const notionFields = {
  episode: [
    { key: 'episodeTitle', label: 'episodeTitle', types: ['title'] },
    { key: 'podcastTitle', ...text },
    { key: 'publishTime', label: 'publishTime', types: ['date'] },
    { key: 'sonivexLink', label: 'sonivexLink', types: ['url'] },
    { key: 'episodeOriginalLink', label: 'originalLink', types: ['url'] },
  ],
  clip: [
    { key: 'clipTitle', label: 'clipTitle', types: ['title'] },
    { key: 'podcastTitle', ...text },
    { key: 'episodeTitle', label: 'episodeTitle', types: ['rich_text'] },
    { key: 'clipTime', label: 'clipTime', types: ['rich_text'] },
    { key: 'sonivexLink', label: 'sonivexLink', types: ['url'] },
  ],
} as const;
const getTitleKey = (side: NotionSide) => notionFields[side][0].key;

/** What the service has stored, as far as it still makes sense; null when no database for episodes can be told. */
export function parseNotionConfiguration(value: unknown): NotionConfiguration | null {
  const episode = readSide('episode', value);
  const clipConfig = readSide('clip', isRecord(value) ? value.clipConfig : null);
  return episode && { ...episode, ...(clipConfig && { clipConfig }) };
}

function readSide<Side extends NotionSide>(side: Side, value: unknown): Sides[Side] | null {
  const databaseId = readStringProperty(value, 'databaseId');
  if (databaseId === null || !isRecord(value)) return null;
  const mapped = notionFields[side].flatMap(({ key }) => {
    const name = readStringProperty(value.fieldMappings, key);
    return name ? [[key, name] as const] : [];
  });
  if (mapped[0]?.[0] !== getTitleKey(side)) return null;
  const types = isRecord(value.fieldTypes) ? Object.entries(value.fieldTypes) : [];
  return {
    databaseId,
    fieldMappings: Object.fromEntries(mapped),
    fieldTypes: Object.fromEntries(types.filter(([, type]) => typeof type === 'string')),
  } as Sides[Side];
}

/** A new database begins with its title alone. Null when it has none. */
export function getDefaultMappings(side: NotionSide, { properties }: NotionDatabase): FieldMappings | null {
  const title = Object.values(properties).find(({ type }) => type === 'title');
  return title ? { [getTitleKey(side)]: title.name } : null;
}

export type SideChoice = { database: NotionDatabase; mappings: FieldMappings };

/**
 * What is sent to the service. Mappings that no longer fit the database are left out; null if a database has no title
 * any more. `clip` is "none" only if the listener wants no database for clips: the service then forgets the stored one.
 */
export function buildNotionConfiguration(
  episode: SideChoice,
  clip: SideChoice | 'none' | null,
): NotionConfiguration | null {
  const built = buildSide('episode', episode);
  if (clip === 'none') return built;
  const clipConfig = clip && buildSide('clip', clip);
  return built && clipConfig && { ...built, clipConfig };
}

function buildSide<Side extends NotionSide>(
  side: Side,
  { database: { id, properties }, mappings }: SideChoice,
): Sides[Side] | null {
  const mapped = notionFields[side].flatMap(({ key, types }) => {
    // A property may be called "constructor", and `properties.constructor` exists in every object. So search the values.
    const property = Object.values(properties).find(({ name }) => name === mappings[key]);
    return property && includes(types, property.type) ? [{ ...property, key }] : [];
  });
  if (mapped[0]?.key !== getTitleKey(side)) return null;
  return {
    databaseId: id,
    fieldMappings: Object.fromEntries(mapped.map(({ key, name }) => [key, name])),
    fieldTypes: Object.fromEntries(mapped.map(({ name, type }) => [name, type])),
  } as Sides[Side];
}

export const includes = (types: readonly string[], type: string): boolean => types.includes(type);
