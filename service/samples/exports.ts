/*
 * Fills everything a listener sees about exports: the connections to other apps, the tasks, and
 * the records of what was sent. Tasks are made with createTask from short templates, first a long
 * run of finished ones and then one for each status. The records are written straight into the
 * outbox and don't come from these tasks. Episodes are looked up by number, so the catalogue must
 * be filled before.
 */
import type { ExportRecord, ExportTask } from '@/core/client/records/exports';
import { getResultAddress } from '../exports/addRecord';
import { createTask, runTask } from '../exports/exportTasks';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

const HOUR = 3_600_000;
const notion = { target: 'notion', transcripts: true, mindmap: false, mixOutlines: true } as const;
const reader = { target: 'reader', mindmap: false, mixOutlines: true, shownotes: false, location: 'later' } as const;
const obsidian = { target: 'obsidian', exportType: 'document', mixOutlines: true } as const;

/**
 * Only the status and the episode number are required. The number serves to find the episode and
 * is not passed on to createTask.
 */
type SampleTask = Partial<ExportTask> & Pick<ExportTask, 'status'> & { seq: number };
const result = { externalUrl: getResultAddress('notion', 'page') };
/** One task of each status, from 401 on. */
const tasks: SampleTask[] = [
  { seq: 1104, status: 'Starting', options: notion },
  { seq: 1106, status: 'Waiting', options: reader },
  { seq: 1127, status: 'Exporting', options: notion },
  { seq: 1102, status: 'PendingSync', options: obsidian },
  { seq: 1112, status: 'Succeeded', options: notion, ...result },
  { seq: 1301, status: 'Cancelled', options: reader },
  { seq: 1206, status: 'ExportFailed', options: notion, errorCode: 'unauthorized', canRetry: true },
  { seq: 1133, status: 'Partial', options: notion, errorCode: 'more-section-error', ...result },
  { seq: 1125, status: 'ProcessFailed', options: reader, errorCode: 'processing-failed', canRetry: true },
  {
    seq: 1107,
    status: 'Expired',
    kind: 'clip',
    target: 'readwise',
    clip: { id: 309, title: null, time: 340 },
    errorCode: 'clip-expired',
  },
  { seq: 1138, status: 'Unknown', options: notion, errorCode: 'result-unknown' },
];
/**
 * The eleven tasks above get 401 to 411, and the finished ones 420 to 454. More than 19 templates
 * would run into the second range.
 */
const FIRST_TASK = 401;
const FIRST_FINISHED = 420;
const FINISHED = 35;

export function fillExports(world: World, listener: Listener) {
  // The mappings lead from a field of the service to a column name, and fieldTypes gives the type
  // of that column: episodeTitle goes to Name, which is a title. Each mapped column therefore
  // needs an entry in fieldTypes.
  listener.connections = {
    notion: {
      hasAK: true,
      autoSendClips: false,
      meta: { workspace_name: 'Mira’s notes' },
      config: {
        databaseId: 'db-episodes',
        fieldTypes: { Name: 'title', Podcast: 'rich_text', Published: 'date', Sonivex: 'url', Original: 'url' },
        fieldMappings: {
          episodeTitle: 'Name',
          podcastTitle: 'Podcast',
          publishTime: 'Published',
          sonivexLink: 'Sonivex',
          episodeOriginalLink: 'Original',
        },
        clipConfig: {
          databaseId: 'db-clips',
          fieldTypes: { Moment: 'title', Podcast: 'rich_text', Episode: 'rich_text', Time: 'rich_text', Link: 'url' },
          fieldMappings: {
            clipTitle: 'Moment',
            podcastTitle: 'Podcast',
            episodeTitle: 'Episode',
            clipTime: 'Time',
            sonivexLink: 'Link',
          },
        },
      },
    },
    readwise: { hasAK: true, autoSendClips: false },
    obsidian: {
      hasAK: true,
      autoSendClips: false,
      meta: { vaultName: 'Notes', lastSyncedAt: world.isoTime(-2 * HOUR) },
    },
  };
  listener.connectedApps = [
    {
      id: 1,
      clientName: 'Reading assistant',
      clientBrand: 'claude',
      createdAt: world.isoTime(-700 * HOUR),
      lastUsedAt: world.isoTime(-5 * HOUR),
    },
    { id: 2, clientName: 'Home server', clientBrand: null, createdAt: world.isoTime(-2000 * HOUR), lastUsedAt: null },
  ];

  // The age is in milliseconds. The order of the spread matters: a template may replace kind and
  // target, as the clip task does, but not id and createdAt.
  const add = (id: number, { seq, ...task }: SampleTask, age: number) => {
    // Most templates name their target only in the options. Notion is the last resort, for a
    // template with neither.
    const target = task.target ?? task.options?.target ?? 'notion';
    const episode = world.catalogue.findBySeq(seq)!;
    return createTask(world, listener, episode, {
      kind: 'episode',
      target,
      ...task,
      id,
      createdAt: world.isoTime(-age),
    });
  };
  // At least 35 episodes must have a transcript, or the loop reads past the end and throws.
  const finished = [...world.catalogue.episodes.values()].filter(({ record }) => record.Transcribed);
  for (let index = 0; index < FINISHED; index++) {
    const { Seq } = finished[index]!.record;
    const address = getResultAddress('reader', Seq);
    add(
      FIRST_FINISHED + index,
      { seq: Seq, status: 'Succeeded', options: reader, externalUrl: address },
      (40 + index * 3) * HOUR,
    );
  }
  // These are 1 to 11 hours old, and so newer than the finished ones, which start at 40 hours and
  // go back to 142. The clip template repeats the id, episode and time of sample clip 309.
  tasks.forEach((task, index) => {
    const stored = add(FIRST_TASK + index, task, (index + 1) * HOUR);
    stored.waitsForEpisode = task.status === 'Waiting';
    // The exporting task stands still until the clock is advanced, and only then runs.
    if (task.status === 'Exporting') world.clock.whenAdvanced(() => runTask(world, listener, stored));
  });

  // Here the age is in hours, unlike in add. Obsidian records are pending and have no address. The
  // destination of a Notion record is the databaseId from the connection above.
  const record = (item: Pick<ExportRecord, 'itemType' | 'itemId' | 'target'>, age: number): ExportRecord => ({
    ...item,
    status: item.target === 'obsidian' ? 'pending' : 'sent',
    exportedAt: world.isoTime(-age * HOUR),
    trigger: 'manual',
    ...(item.target === 'obsidian' ? {} : { externalUrl: getResultAddress(item.target, item.itemId) }),
    ...(item.target === 'notion' ? { destination: 'db-episodes' } : {}),
  });
  listener.outbox.records = [
    record({ itemType: 'clip', itemId: '301', target: 'readwise' }, 1),
    record({ itemType: 'episode', itemId: 'ep-1101', target: 'obsidian' }, 2),
    record({ itemType: 'episode', itemId: 'ep-1101', target: 'readwise' }, 9),
    record({ itemType: 'episode', itemId: 'ep-1101', target: 'notion' }, 26),
  ];
}
