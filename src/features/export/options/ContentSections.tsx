import { useTranslation } from '@/locales/useTranslation';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { ExportCard, ExportSection } from '@/ui/rows/ExportCard';
import { ExportNestedOptionRow, ExportOptionRow, ExportSwitchRow } from '@/ui/rows/ExportRows';
import { ObsidianMindmapPluginNotice } from '@/ui/rows/ObsidianMindmapPluginNotice';
import type { ExportType, NotionOptions, ReaderOptions } from './exportOptions';

type SectionProps<Options> = {
  options: Options;
  /** Replaces the given fields, and leaves the others. */
  onChange: (fields: Partial<Options>) => void;
};

/** What goes into a page in Notion. */
export function NotionContentSection({ options, onChange }: SectionProps<NotionOptions>) {
  const { t } = useTranslation();
  return (
    <ExportSection title={t('episodeExport.includeSection')}>
      <ExportCard>
        <ExportSwitchRow
          accessibilityLabel={t(`episodeExport.transcriptModes.${options.transcripts ? 'exclude' : 'include'}`)}
          label={t('episodeExport.transcript')}
          onValueChange={(transcripts) => onChange({ transcripts })}
          subtitle={t('episodeExport.transcriptHint')}
          value={options.transcripts}
        />
        {options.transcripts && <LayoutRow isNested onChange={onChange} options={options} />}
        <MindmapRow onChange={onChange} options={options} />
      </ExportCard>
    </ExportSection>
  );
}

/** Where a document lands in Reader. */
export function ReaderLocationSection({ options, onChange }: SectionProps<ReaderOptions>) {
  const { t } = useTranslation();
  const title = t('episodeExport.readwiseLocation');
  return (
    <ExportSection title={title}>
      <SegmentedControl
        accessibilityLabel={title}
        onChange={(location) => onChange({ location })}
        options={(['new', 'later', 'archive'] as const).map((value) => ({
          label: t(`episodeExport.locations.${value}`),
          value,
        }))}
        value={options.location}
      />
    </ExportSection>
  );
}

export function ReaderContentSection({ options, onChange }: SectionProps<ReaderOptions>) {
  const { t } = useTranslation();
  return (
    <ExportSection title={t('episodeExport.includeSection')}>
      <ExportCard>
        <LayoutRow onChange={onChange} options={options} />
        <MindmapRow onChange={onChange} options={options} />
        <ExportSwitchRow
          accessibilityLabel={t(`episodeExport.shownoteModes.${options.shownotes ? 'exclude' : 'include'}`)}
          divider
          label={t('episodeExport.shownotes')}
          onValueChange={(shownotes) => onChange({ shownotes })}
          subtitle={t('episodeExport.shownotesHint')}
          value={options.shownotes}
        />
      </ExportCard>
    </ExportSection>
  );
}

type ExportTypeSectionProps = {
  value: ExportType;
  onChange: (type: ExportType) => void;
  /** Obsidian shows mind maps with a plugin only. */
  isForObsidian: boolean;
};

/** A note of the whole episode, or of its mind map. */
export function ExportTypeSection({ value, onChange, isForObsidian }: ExportTypeSectionProps) {
  const { t } = useTranslation();
  const title = t('episodeExport.exportType');
  return (
    <ExportSection title={title}>
      <SegmentedControl
        accessibilityLabel={title}
        onChange={onChange}
        options={(['document', 'mindmap'] as const).map((type) => ({
          label: t(`episodeExport.exportTypes.${type}`),
          value: type,
        }))}
        value={value}
      />
      {isForObsidian && value === 'mindmap' && <ObsidianMindmapPluginNotice />}
    </ExportSection>
  );
}

/** For documents whose only option is how the transcript is laid out. */
export function LayoutSection(props: SectionProps<{ mixOutlines: boolean }>) {
  const { t } = useTranslation();
  return (
    <ExportSection title={t('episodeExport.optionsSection')}>
      <ExportCard>
        <LayoutRow {...props} />
      </ExportCard>
    </ExportSection>
  );
}

function LayoutRow({
  isNested = false,
  options,
  onChange,
}: SectionProps<{ mixOutlines: boolean }> & { isNested?: boolean }) {
  const { t } = useTranslation();
  const Row = isNested ? ExportNestedOptionRow : ExportOptionRow;
  return (
    <Row
      accessibilityLabel={t('episodeExport.layout')}
      label={t(isNested ? 'episodeExport.layoutShort' : 'episodeExport.layout')}
      onChange={(layout) => onChange({ mixOutlines: layout === 'outline' })}
      options={(['plain', 'outline'] as const).map((value) => ({
        label: t(`episodeExport.shortLayoutModes.${value}`),
        value,
      }))}
      value={options.mixOutlines ? 'outline' : 'plain'}
    />
  );
}

function MindmapRow({ options, onChange }: SectionProps<{ mindmap: boolean }>) {
  const { t } = useTranslation();
  return (
    <ExportSwitchRow
      accessibilityLabel={t(`episodeExport.mindmapModes.${options.mindmap ? 'exclude' : 'include'}`)}
      divider
      label={t('episodeExport.mindmap')}
      onValueChange={(mindmap) => onChange({ mindmap })}
      subtitle={t('episodeExport.mindmapHint')}
      value={options.mindmap}
    />
  );
}
