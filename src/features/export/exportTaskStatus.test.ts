import type { ExportTask } from '@/core/client/records/exports';
import { i18n } from '@/locales/i18n';
import {
  getClipTaskTitle,
  getEpisodeExportTaskPollInterval,
  getExportTaskError,
  getExportTaskFilter,
  getExportTaskOptionSummary,
  getExportTaskTone,
  parseExportTaskFilter,
  parseExportTaskKind,
} from './exportTaskStatus';

const { t } = i18n;

test('a status that nobody knows needs attention', () => {
  expect(['PendingSync', 'Cancelled', 'Partial', 'Paused'].map(getExportTaskFilter)).toEqual([
    'active',
    'completed',
    'attention',
    'attention',
  ]);
  expect(['Succeeded', 'Cancelled', 'Paused'].map(getExportTaskTone)).toEqual(['success', 'neutral', 'attention']);
});

test('the address of the tasks is read strictly', () => {
  expect([undefined, 'Active', 'active'].map(parseExportTaskFilter)).toEqual(['attention', 'attention', 'active']);
  expect(parseExportTaskKind('completed', 'clip')).toBe('clip');
  expect(parseExportTaskKind('active', 'clip')).toBe('all');
});

test('tasks are asked for again only while one can change and somebody looks', () => {
  const waiting = [{ status: 'Succeeded' }, { status: 'Waiting' }] as const;
  expect(getEpisodeExportTaskPollInterval(waiting, true)).toBe(30_000);
  expect(getEpisodeExportTaskPollInterval(waiting, false)).toBe(false);
  expect(getEpisodeExportTaskPollInterval([{ status: 'Partial' }], true)).toBe(false);
  expect(getEpisodeExportTaskPollInterval(null, true)).toBe(false);
});

test.each<[ExportTask['options'], string | null]>([
  [
    { target: 'notion', transcripts: false, mixWithOriginLanguage: true, translation: 'Italian' },
    'Italian + Original · Without transcript',
  ],
  [{ target: 'notion', transcripts: true }, 'Original language · Transcript included'],
  [{ target: 'obsidian', exportType: 'document', mixOutlines: true }, 'Original language · Document · By outline'],
  [{ target: 'obsidian' }, 'Original language · Document · Continuous'],
  [{ target: 'reader', location: 'later' }, 'Original language · Reader later'],
  [{ target: 'readwise' }, 'Original language · Reader inbox'],
  [undefined, null],
])('%j reads "%s"', (options, summary) => {
  expect(getExportTaskOptionSummary(t, { kind: 'episode', options })).toBe(summary);
});

test('a clip without a title is named by its time, and an unknown failure in general words', () => {
  const titles = [' ', null].map((title) =>
    getClipTaskTitle(t, { clip: { id: 1, time: title && 65, title } as never }),
  );
  expect(titles).toEqual(['Clip at 1:05', 'Clip']);
  expect(getExportTaskError(t, 'sun-in-the-eyes')).toBe(getExportTaskError(t, 'unknown'));
});
