/*
 * Draws a row for each service that clips can go to, with its progress and what was sent before.
 * The caller supplies the records, counts and running state by target, and pressing a row hands
 * that target back to it. A row that has a result to open shows a link in place of its arrow.
 */
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import type { ExportRecord } from '@/core/client/records/exports';
import { NotionIcon, ObsidianIcon, ReadwiseIcon } from '@/features/cards/brands/ExportBrandIcons';
import { useTranslation } from '@/locales/useTranslation';
import { ButtonGroup } from '@/ui/controls/ButtonGroup';
import { useRowsStacked } from '@/ui/layout/useRowsStacked';
import { ExportSection } from '@/ui/rows/ExportCard';
import { ExportActionRow } from '../sheet/ExportActionRow';
import type { ExportTarget } from '../records/exportRecords';
import { OpenResultLink } from '../records/OpenResultLink';
import { useDescribeExportRecord } from '../records/useDescribeExportRecord';

/**
 * Sets the order of the rows. Each target also forms translation keys for the label and the hint.
 */
const services = [
  { target: 'readwise', icon: ReadwiseIcon },
  { target: 'notion', icon: NotionIcon },
  { target: 'obsidian', icon: ObsidianIcon },
] as const;

type ClipServicesProps = {
  mode: 'single' | 'episode';
  getRecord: (target: ExportTarget) => ExportRecord | null;
  getSentCount: (target: ExportTarget) => number;
  isRunning: (target: ExportTarget) => boolean;
  onSend: (target: ExportTarget) => void;
};

/** The services that clips can be sent to, and what they have got already. */
export function ClipServices({ mode, getRecord, getSentCount, isRunning, onSend }: ClipServicesProps) {
  const { t } = useTranslation();
  const describe = useDescribeExportRecord();
  // The word would leave large text a narrow column.
  const linkLook = useRowsStacked() ? 'icon' : 'strong';
  // The most specific news wins: a record is described first, then a count of sent clips, and only
  // then a hint. With no record and a count of 3, the line tells of 3 sent; with 0 it explains the
  // service or, in episode mode, sending in a batch.
  const getLine = (target: ExportTarget, record: ExportRecord | null, count: number) => {
    if (record) return describe(record);
    if (count > 0) return t('clipExport.sentCountShort', { count });
    return t(mode === 'episode' ? 'clipExport.batchHint' : `clipExport.${target}Hint`);
  };
  return (
    <ExportSection title={t('clipExport.connectedServices')}>
      <ButtonGroup>
        {services.map(({ icon, target }) => {
          const label = t(`clipExport.${target}`);
          const record = getRecord(target);
          const count = getSentCount(target);
          const busy = isRunning(target);
          // A running export hides the link to the earlier result, and the arrow returns in its
          // place. In the status below, a pending record takes precedence over the count; any
          // other record, or a count above zero, shows as sent.
          const address = busy ? undefined : record?.externalUrl;
          return (
            <ExportActionRow
              accessibilityLabel={count > 0 ? t('clipExport.sentCount', { count, label }) : label}
              beside={address && <OpenResultLink address={address} look={linkLook} target={target} />}
              busy={busy}
              endIcon={address ? undefined : ChevronRightIcon}
              icon={icon}
              key={target}
              label={label}
              line={getLine(target, record, count)}
              onPress={() => onSend(target)}
              status={record?.status === 'pending' ? 'pending' : record || count > 0 ? 'sent' : null}
            />
          );
        })}
      </ButtonGroup>
    </ExportSection>
  );
}
