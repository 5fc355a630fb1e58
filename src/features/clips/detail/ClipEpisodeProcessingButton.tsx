import { useEpisodeProcessingRequest } from '@/features/processing/useEpisodeProcessingRequest';
import { useProcessingPushPrompt } from '@/features/push/useProcessingPushPrompt';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { useAct } from '@/ui/tasks/useAct';
import { useToast } from '@/ui/toast/ToastProvider';

type ClipEpisodeProcessingButtonProps = {
  episodeId: string;
  /** The last run failed. It is started again without a question. */
  retry: boolean;
};

/** Sends the episode that a clip waits for to be processed. */
export function ClipEpisodeProcessingButton({ episodeId, retry }: ClipEpisodeProcessingButtonProps) {
  const { t } = useTranslation();
  const { act } = useAct();
  const toast = useToast();
  const { busy, confirmProcessing, requestProcessing } = useEpisodeProcessingRequest();
  const offerPush = useProcessingPushPrompt();

  const processEpisode = async () => {
    if (!retry && !(await confirmProcessing())) return;
    if (!(await requestProcessing(episodeId, retry))) return;
    toast(t('clips.processQueued'));
    await offerPush();
  };
  return (
    <AppButton
      label={t(retry ? 'clips.retryProcessing' : 'clips.processEpisode')}
      loading={busy}
      onPress={() =>
        act('process', processEpisode, { title: t('episode.processingFailedTitle'), reason: t('common.loadError') })
      }
    />
  );
}
