import {
  defaultEpisodeFileExportOptions,
  defaultEpisodeServiceExportOptions as defaults,
  fileOptionsSchema,
  serviceOptionsSchema,
  toEpisodeExportTaskOptions,
} from './exportOptions';

jest.mock('@/core/preferences/devicePreference', () => ({
  createDevicePreference: jest.fn(),
  createReadyDevicePreference: jest.fn(),
}));

/** As the app stores them today. Never change these: they lie on phones. */
const storedFiles = {
  markdown: { mixWithOriginLanguage: true, mixOutlines: false },
  pdf: { mixWithOriginLanguage: false, mixOutlines: true },
  obsidian: { mixWithOriginLanguage: false, mixOutlines: true },
  logseq: { mixWithOriginLanguage: false, mixOutlines: true },
  srt: { mixWithOriginLanguage: true, translationFirst: true },
  xmind: { mixWithOriginLanguage: false },
};
const storedServices = {
  target: 'reader',
  notion: { transcripts: false, mindmap: true, mixOutlines: true, mixWithOriginLanguage: true },
  reader: { mindmap: true, mixOutlines: false, shownotes: true, mixWithOriginLanguage: false, location: 'later' },
  obsidian: { exportType: 'mindmap', mixOutlines: true },
};

test('stored choices open as they were', () => {
  expect(fileOptionsSchema.parse(storedFiles)).toEqual(storedFiles);
  expect(serviceOptionsSchema.parse(storedServices)).toEqual(storedServices);
});

test('what an older app did not store takes its default', () => {
  expect(fileOptionsSchema.parse({})).toEqual(defaultEpisodeFileExportOptions);
  const { mixWithOriginLanguage: _, ...notion } = storedServices.notion;
  const { obsidian: __, ...older } = { ...storedServices, notion };
  expect(serviceOptionsSchema.parse(older)).toMatchObject({
    notion: { mixWithOriginLanguage: false },
    obsidian: defaults.obsidian,
  });
});

test.each([
  [fileOptionsSchema, { ...storedFiles, pdf: { mixOutlines: 'yes' } }],
  [serviceOptionsSchema, { ...storedServices, notion: { mindmap: true, mixOutlines: true } }],
  [serviceOptionsSchema, { ...storedServices, target: 'readwise' }],
])('choices of another shape are refused whole', (schema, value) =>
  expect(schema.safeParse(value).success).toBe(false),
);

test('an export that waits for AI names only what its destination can use', () => {
  const of = (change: object) => toEpisodeExportTaskOptions({ ...defaults, ...change });
  expect(of({ notion: { ...defaults.notion, transcripts: false, mixOutlines: true } })).toEqual({
    target: 'notion',
    transcripts: false,
    mindmap: false,
    mixOutlines: false,
  });
  expect(of({ target: 'obsidian', obsidian: { exportType: 'mindmap', mixOutlines: true } })).toEqual({
    target: 'obsidian',
    exportType: 'mindmap',
    mixOutlines: false,
  });
  expect(of({ target: 'reader' })).not.toHaveProperty('mixWithOriginLanguage');
});
