import type { NotionDatabase } from '@/core/client/records/connections';
import { buildNotionConfiguration, getDefaultMappings, parseNotionConfiguration } from './notionConfiguration';

const createDatabase = (id: string, properties: Record<string, string>): NotionDatabase => ({
  id,
  title: id,
  properties: Object.fromEntries(Object.entries(properties).map(([name, type]) => [name, { name, type }])),
});
const episodes = createDatabase('episodes', { Show: 'select', Name: 'title', Link: 'url', constructor: 'rich_text' });
const clips = createDatabase('clips', { Moment: 'title', Time: 'rich_text' });

const stored = {
  databaseId: 'episodes',
  fieldMappings: { episodeTitle: 'Name', podcastTitle: 'constructor', sonivexLink: 'Link' },
  fieldTypes: { Name: 'title', constructor: 'rich_text', Link: 'url' },
  clipConfig: {
    databaseId: 'clips',
    fieldMappings: { clipTitle: 'Moment', clipTime: 'Time' },
    fieldTypes: { Moment: 'title', Time: 'rich_text' },
  },
};

test('a configuration that is read and saved unchanged stays the same, a property "constructor" too', () => {
  const read = parseNotionConfiguration({ ...stored, futureField: 1 })!;
  const saved = buildNotionConfiguration(
    { database: episodes, mappings: read.fieldMappings },
    { database: clips, mappings: read.clipConfig!.fieldMappings },
  );
  expect([read, saved]).toEqual([stored, stored]);
});

test('what no longer fits the database is left out', () => {
  const build = (mappings: object, clip: object) =>
    buildNotionConfiguration(
      { database: episodes, mappings: { episodeTitle: 'Name', ...mappings } },
      { database: clips, mappings: { clipTitle: 'Moment', ...clip } },
    );
  // A field without a mapping must not find what every object inherits.
  expect(build({ podcastTitle: 'Gone', publishTime: 'Link', sonivexLink: 'toString' }, {})?.fieldMappings).toEqual({
    episodeTitle: 'Name',
  });
  // Without "clipConfig" the service would forget the database for clips.
  expect(build({}, { clipTitle: 'Time' })).toBeNull();
  expect(build({ episodeTitle: 'Link' }, {})).toBeNull();
});

test.each([
  null,
  [],
  { databaseId: 5, fieldMappings: { episodeTitle: 'Name' } },
  { databaseId: 'episodes', fieldMappings: ['Name'] },
  { databaseId: 'episodes', fieldMappings: { episodeTitle: '' } },
])('%j is no configuration', (value) => expect(parseNotionConfiguration(value)).toBeNull());

test('a broken part for clips leaves the one for episodes', () => {
  const { clipConfig: _, ...episode } = stored;
  expect(parseNotionConfiguration({ ...stored, clipConfig: { databaseId: 'clips' } })).toEqual(episode);
});

test('a new database is mapped by its first title', () => {
  expect(getDefaultMappings('episode', episodes)).toEqual({ episodeTitle: 'Name' });
  expect(getDefaultMappings('clip', createDatabase('list', { Amount: 'number' }))).toBeNull();
});
