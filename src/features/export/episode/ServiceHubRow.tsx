import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import type { ExportRecord } from '@/core/client/records/exports';
import type { AppIcon } from '@/ui/icon';
import { ExportActionRow } from '../sheet/ExportActionRow';
import { OpenResultLink } from '../records/OpenResultLink';
import { useDescribeExportRecord, type ExportTargetLabel } from '../records/useDescribeExportRecord';

type ServiceHubRowProps = {
  icon: AppIcon;
  label: string;
  /** What would be sent. Gives way to what was sent. */
  summary: string;
  record: ExportRecord | null;
  targetLabel: ExportTargetLabel;
  disabled: boolean;
  onOpenOptions: () => void;
};

/** One service on the first page of the export sheet. Leads to its options. */
export function ServiceHubRow({ record, summary, targetLabel, onOpenOptions, ...row }: ServiceHubRowProps) {
  const describe = useDescribeExportRecord();
  return (
    <ExportActionRow
      {...row}
      beside={record?.externalUrl && <OpenResultLink address={record.externalUrl} look="icon" target={targetLabel} />}
      endIcon={ChevronRightIcon}
      line={record ? describe(record, targetLabel) : summary}
      lineTestID={record ? `export-record-line-${record.target}` : undefined}
      onPress={onOpenOptions}
      status={record && (record.status === 'pending' ? 'pending' : 'sent')}
    />
  );
}
