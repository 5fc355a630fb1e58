import { randomUUID } from 'expo-crypto';
import { useRef } from 'react';
import { ApiError } from '@/core/client/apiError';
import { queryClient } from '@/core/client/queryClient';
import { invalidateEpisodeProcessed } from '@/core/client/queryKeys';
import { readRefusal, type RefusalError } from '@/core/client/refusal';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { describeProcessingRefusal } from '@/features/processing/processingFailure';
import { useEpisodeProcessingRequest } from '@/features/processing/useEpisodeProcessingRequest';
import { useProcessingPushPrompt } from '@/features/push/useProcessingPushPrompt';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useOfferNextStep } from '@/ui/dialogs/useOfferNextStep';
import { useAct } from '@/ui/tasks/useAct';
import { toEpisodeExportTaskOptions, type EpisodeServiceExportOptions } from '../options/exportOptions';
import type { ExportSheet } from '../sheet/useExportSheet';
import { invalidateExportTasks } from '../tasks/exportTaskReads';
import { requestExportTask } from '../tasks/requestExportTask';
import type { ProcessExportRequest } from './processExportRequest';

type ProcessExportOptions = {
  request: ProcessExportRequest;
  actionLabel: string;
  options: EpisodeServiceExportOptions;
  sheet: ExportSheet;
};

/** Asks the service to export the episode once its processing is done, and tells the listener what came of it. */
export function useProcessExport({ request, actionLabel, options, sheet }: ProcessExportOptions) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const offer = useOfferNextStep();
  const locale = useFormattingLocale();
  const offerPush = useProcessingPushPrompt();
  const { confirmProcessing } = useEpisodeProcessingRequest();
  const { act, running } = useAct<'schedule'>();
  // The service may have scheduled an export whose reply never came. With the same id it does not schedule another.
  const requestId = useRef<string>(undefined);

  const tellFailure = (description: string) => alert({ title: t('processExport.failedTitle'), description });

  const tellRefusal = (refusal: RefusalError) => {
    requestId.current = undefined;
    tellFailure(describeProcessingRefusal(refusal, locale, t) ?? t('processExport.errors.unavailable'));
  };

  const tellError = (error: unknown) => {
    const refusal = readRefusal(error);
    if (refusal) return tellRefusal(refusal);
    const reason = error instanceof ApiError && error.status === 409 ? error.rawBody.trim() : '';
    tellFailure(reason || t('processExport.errors.unknown'));
  };

  const tellScheduled = async (isReused: boolean) => {
    const viewsTasks = await offer({
      title: t(isReused ? 'processExport.reusedTitle' : 'processExport.scheduledTitle'),
      description: t(isReused ? 'processExport.reusedDescription' : 'processExport.scheduledDescription'),
      confirmLabel: t('processExport.viewTasks'),
      cancelLabel: t('common.done'),
      isBrief: true,
    });
    if (viewsTasks) sheet.openAfterClose('/exports?filter=active');
    else sheet.dismiss();
  };

  const submit = async () => {
    const { episodeId, mode } = request;
    const { process, reused } = await requestExportTask({
      episodeId,
      mode,
      options: toEpisodeExportTaskOptions(options),
      requestId: (requestId.current ??= randomUUID()),
    }).finally(() => {
      // Even if no answer came, export and processing may have started.
      void invalidateExportTasks();
      void invalidateEpisodeProcessed(queryClient);
    });
    // The button is done, the listener may take their time.
    void (process && process.status !== 'done' ? offerPush() : Promise.resolve()).then(() =>
      tellScheduled(reused === true),
    );
  };
  const ask = request.mode === 'process' ? () => confirmProcessing(request, actionLabel) : undefined;
  return { isBusy: running.length > 0, submit: () => act('schedule', submit, { ask, tell: tellError }) };
}
