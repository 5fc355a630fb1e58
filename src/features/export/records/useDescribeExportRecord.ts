import { useCallback } from 'react';
import type { ExportRecord } from '@/core/client/records/exports';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { formatMediumDate } from '@/ui/dates';
import type { ExportTarget } from './exportRecords';

/** Names a destination. An episode goes to "Reader", a clip to "Readwise". */
export type ExportTargetLabel = ExportTarget | 'reader';

/** Says in one line where something was sent, when, and by whom. */
export function useDescribeExportRecord(): (record: ExportRecord, label?: ExportTargetLabel) => string {
  const { t } = useTranslation();
  const locale = useFormattingLocale();
  return useCallback(
    ({ exportedAt, status, target, trigger }, label = target) =>
      t(status === 'pending' ? 'exportRecords.queued' : 'exportRecords.sent', {
        target: t(`exportRecords.targets.${label}`),
        date: formatMediumDate(exportedAt, locale) ?? exportedAt,
        trigger: textOf('exportRecords.triggers', trigger) ?? trigger,
      }),
    [locale, t],
  );
}
