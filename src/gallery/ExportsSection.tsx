/*
 * Shows export records, export tasks, connection cards and the icons of AI apps, all from fixed
 * samples. One sent record and one failed task are the bases, and the other states are copies with
 * a few fields replaced. Nothing is exported from here, and the tasks' `onAct` is empty.
 */
import type { ExportRecord, ExportTask } from '@/core/client/records/exports';
import { LogseqIcon, ObsidianIcon } from '@/features/cards/brands/ExportBrandIcons';
import { McpClientIcon } from '@/features/cards/brands/McpClientIcon';
import { ConnectionCard } from '@/features/export/connections/ConnectionCard';
import { ExportRecordLine } from '@/features/export/records/ExportRecordLine';
import { ExportTaskRow } from '@/features/export/tasks/ExportTaskRow';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Specimen } from './Specimen';

/**
 * Drawn twice, as a banner with a target label given and as the default line without one.
 */
const sent: ExportRecord = {
  itemType: 'episode',
  itemId: 'ep-1101',
  target: 'readwise',
  status: 'sent',
  exportedAt: '2027-01-01T10:00:00Z',
  trigger: 'manual',
  externalUrl: 'https://readwise.example.com',
};
/**
 * Naming `externalUrl` as undefined is what removes the address, since leaving the field out would
 * keep the one spread in from `sent`. The time of the export is not replaced and stays the same in
 * both.
 */
const queued: ExportRecord = {
  ...sent,
  target: 'obsidian',
  status: 'pending',
  trigger: 'auto',
  externalUrl: undefined,
};

/**
 * Both titles are longer than a narrow row can hold on one line. The second row on the page reuses
 * this task with another kind and status and a null error code, so it still carries the clip and
 * `canRetry`.
 */
const task: ExportTask = {
  id: 1,
  kind: 'clip',
  target: 'notion',
  status: 'ExportFailed',
  episodeId: 'ep-1101',
  episodeTitle: 'How Tides Keep Time, and why nobody who lives by the sea ever owns a watch that is right',
  clip: { id: 321, title: 'A title that somebody wrote at leisure, without a thought for narrow phones', time: 75 },
  createdAt: '2027-01-01T10:00:00Z',
  errorCode: 'unauthorized',
  externalUrl: 'https://notion.example.com',
  canRetry: true,
};

/** What tells of exports and connections. */
export function ExportsSection() {
  // The cards take finished icon elements, so the colours are chosen here and follow the theme.
  // Among the AI apps, the null brand asks for an icon without a name, and React turns its key
  // into the text 'null', which still differs from the other three.
  const { colors } = useAppTheme();
  return (
    <>
      <Specimen column title="What was sent">
        <ExportRecordLine record={sent} targetLabel="reader" variant="banner" />
        <ExportRecordLine record={queued} variant="banner" />
        <ExportRecordLine record={sent} />
      </Specimen>
      <Specimen column title="Export task">
        <ExportTaskRow busy={false} onAct={() => {}} task={task} />
        <ExportTaskRow busy onAct={() => {}} task={{ ...task, kind: 'episode', status: 'Waiting', errorCode: null }} />
      </Specimen>
      <Specimen column title="Connection">
        <ConnectionCard
          connected
          description="Harbour notes · Last synced Jan 1, 2027"
          icon={<ObsidianIcon color={colors.accent} size={20} />}
          iconBackground={colors.accentSoft}
          name="Obsidian"
          statusLabel="File export"
        />
        <ConnectionCard
          description="No account connection is required."
          icon={<LogseqIcon color={colors.foreground} size={20} />}
          name="Logseq"
          statusLabel="Built-in"
        />
      </Specimen>
      <Specimen title="AI apps">
        {['claude', 'openai', 'zed', null].map((brand) => (
          <McpClientIcon brand={brand} key={brand} size={28} />
        ))}
      </Specimen>
    </>
  );
}
