import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { EpisodeArtwork } from '@/features/cards/artwork/EpisodeArtwork';
import { useTranslation } from '@/locales/useTranslation';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import type { RoutedBottomSheet } from '@/navigation/useRoutedBottomSheet';
import { radii } from '@/ui/theme';

type ChatSheetProps = {
  /** Named in the header. Null until it is known. */
  episode: EpisodeRecord | null;
  sheet: RoutedBottomSheet;
  actions?: ReactNode;
  footer?: ReactNode;
  children: ReactNode;
};

export function ChatSheet({ episode, sheet, actions, footer, children }: ChatSheetProps) {
  const { t } = useTranslation();
  const heading = episode
    ? {
        compactTitle: true,
        description: episode.PodName || undefined,
        leading: (
          <EpisodeArtwork episodeImageUrl={episode.EpImg} podcastImageUrl={episode.Img} style={styles.artwork} />
        ),
        overline: t('chat.title'),
        title: episode.Title,
      }
    : { title: t('chat.title') };
  return (
    <BottomSheetModal
      bottomSafeArea={false}
      footer={footer}
      fullHeight
      onClose={() => void sheet.requestClose()}
      onClosed={sheet.handleClosed}
      testID="episode-chat"
      visible={sheet.visible}
      wideWidth="large"
    >
      <BottomSheetScaffold
        {...heading}
        actions={actions}
        edgeToEdge
        onClose={() => void sheet.requestClose()}
        style={styles.page}
      >
        {children}
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({
  artwork: { borderRadius: radii.sm, height: 40, width: 40 },
  page: { flex: 1 },
});
