import { StyleSheet, View } from 'react-native';
import { getLanguageLabel } from '@/core/language/languageLabel';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { BottomSheetFooter, BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { useBottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import { Skeleton, SkeletonGroup } from '@/ui/skeleton/Skeleton';
import { radii, spacing } from '@/ui/theme';
import { AssetChoice } from './AssetChoice';
import { RunningDownload } from './RunningDownload';
import { useEpisodeDownload, type EpisodeDownloadOptions } from './useEpisodeDownload';

type DownloadEpisodeModalProps = EpisodeDownloadOptions & {
  /** The caller still reads the episode, or could not. */
  loading?: boolean;
  loadFailed?: boolean;
  onRetry?: () => void;
};

/** Where the listener chooses what of an episode to keep on the device. Mount it to open it. */
export function DownloadEpisodeModal({
  loading = false,
  loadFailed = false,
  onRetry,
  onClose,
  ...download
}: DownloadEpisodeModalProps) {
  const { t } = useTranslation();
  const { visible, dismiss, handleClosed } = useBottomSheetLifecycle(onClose);
  return (
    <BottomSheetModal
      maxHeight="84%"
      onClose={dismiss}
      onClosed={handleClosed}
      testID="download-episode-sheet"
      visible={visible}
    >
      <BottomSheetScaffold
        description={download.episode.Title || t('common.untitledEpisode')}
        onClose={dismiss}
        title={t('downloads.title')}
      >
        {loading ? (
          <DownloadOptionsSkeleton />
        ) : loadFailed ? (
          <View style={styles.failure}>
            <QueryFeedback error onRetry={onRetry} />
          </View>
        ) : (
          <DownloadEpisodeContent {...download} onClose={dismiss} />
        )}
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

function DownloadEpisodeContent(props: EpisodeDownloadOptions) {
  const download = useEpisodeDownload(props);
  return (
    <View style={styles.content}>
      <BottomSheetScrollView contentContainerStyle={styles.choices}>
        <AssetChoices download={download} isTranscribed={props.episode.Transcribed === true} />
      </BottomSheetScrollView>
      <BottomSheetFooter divider>
        <DownloadFooter download={download} episodeId={props.episode.Id} />
      </BottomSheetFooter>
    </View>
  );
}

type DownloadModel = ReturnType<typeof useEpisodeDownload>;

function AssetChoices({ download, isTranscribed }: { download: DownloadModel; isTranscribed: boolean }) {
  const { t } = useTranslation();
  const { hasText, isLocked, isYoutube, languages, offeredLanguages, stored } = download;
  const isAudioStored = stored.audio && !isYoutube;
  return (
    <>
      <AssetChoice
        checked={!isYoutube && (download.wantsAudio || stored.audio)}
        description={t(isYoutube ? 'downloads.youtubeAudioUnavailable' : 'downloads.audioDescription')}
        disabled={isYoutube || stored.audio || isLocked}
        label={t('downloads.audioLabel')}
        onPress={download.toggleAudio}
        stored={isAudioStored}
        testID="download-audio"
      />
      <AssetChoice
        checked={download.wantsText || stored.text}
        description={t(isTranscribed ? 'downloads.text' : 'downloads.textUnavailable')}
        disabled={!isTranscribed || stored.text || isLocked}
        label={t('downloads.originalText')}
        onPress={download.toggleText}
        stored={stored.text}
        testID="download-text"
      />
      {offeredLanguages.length > 0 && (
        <View style={styles.translations}>
          <AppText accessibilityRole="header" color="muted" variant="caption">
            {t('downloads.translations')}
          </AppText>
          {!hasText && (
            <AppText color="muted" variant="caption">
              {t('downloads.translationRequiresText')}
            </AppText>
          )}
        </View>
      )}
      {offeredLanguages.map((language) => (
        <AssetChoice
          checked={languages.includes(language) || stored.has(language)}
          description={t('downloads.translation')}
          disabled={!hasText || stored.has(language) || isLocked}
          key={language}
          label={getLanguageLabel(language)}
          onPress={() => download.toggleLanguage(language)}
          stored={stored.has(language)}
          testID={`download-translation-${language}`}
        />
      ))}
    </>
  );
}

function DownloadFooter({ download, episodeId }: { download: DownloadModel; episodeId: string }) {
  const { t } = useTranslation();
  const { failure, isBusy, isKnown, isPaused } = download;
  return (
    <>
      {failure ? (
        <AppText color="danger" variant="caption">
          {failure}
        </AppText>
      ) : (
        isPaused &&
        !isBusy && (
          <AppText color="muted" variant="caption">
            {t('downloads.paused')}
          </AppText>
        )
      )}
      <View style={styles.action}>
        {isBusy ? (
          <RunningDownload episodeId={episodeId} />
        ) : (
          <AppButton
            disabled={!download.canStart}
            label={t(isPaused ? 'downloads.resume' : isKnown ? 'downloads.downloadMissing' : 'downloads.download')}
            onPress={download.start}
          />
        )}
      </View>
    </>
  );
}

function DownloadOptionsSkeleton() {
  const { t } = useTranslation();
  return (
    <SkeletonGroup
      accessibilityLabel={t('common.loading')}
      accessibilityRole="progressbar"
      accessible
      aria-busy
      testID="download-options-skeleton"
    >
      <View style={styles.choices}>
        <Skeleton style={styles.choicePlaceholder} />
        <Skeleton style={styles.choicePlaceholder} />
      </View>
      <BottomSheetFooter divider>
        <Skeleton style={styles.buttonPlaceholder} />
      </BottomSheetFooter>
    </SkeletonGroup>
  );
}

const styles = StyleSheet.create({
  content: { flexShrink: 1 },
  choices: { gap: spacing.xxs, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  translations: { gap: 2, paddingVertical: spacing.xs },
  /** The button gives way to the progress without a jump of the sheet. */
  action: { justifyContent: 'center', minHeight: 60 },
  failure: { paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  choicePlaceholder: { borderRadius: radii.md, height: 60 },
  buttonPlaceholder: { borderRadius: radii.md, height: 48, marginVertical: 6 },
});
