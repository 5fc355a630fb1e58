import { StyleSheet, View } from 'react-native';
import { useRouter } from 'expo-router';
import { useAuth } from '@/core/session/AuthProvider';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { joinFacts } from '@/features/cards/spokenFacts';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation } from '@/navigation/contentNavigation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { FadingRail } from '@/ui/drawing/FadingRail';
import { useWindowClass } from '@/ui/layout/environment';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { FontScaleLimitContext, growth, useTextScale } from '@/ui/textSize';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { addDirectoryPodcast, type FoundPodcast } from './podcastDirectory';

/** After a podcast is added, the service needs about this long to find its first episodes. */
const ARRIVAL_MS = 1000;

type PodcastDirectorySectionProps = {
  podcasts: FoundPodcast[];
  /** Called for each tap, before the podcast is opened or added. */
  onSelectPodcast: () => void;
};

/** Podcasts of the public directory. If the service lacks one, a tap adds it there and then opens it. */
export function PodcastDirectorySection({ podcasts, onSelectPodcast }: PodcastDirectorySectionProps) {
  const { addingId, open } = useOpenPodcast(onSelectPodcast);
  const isCompact = useWindowClass() === 'compact';
  return (
    <View style={styles.section}>
      <Heading />
      <FontScaleLimitContext value={growth.half}>
        <FadingRail isProbablyLong={podcasts.length > (isCompact ? 3 : 4)} rightFade={38}>
          {podcasts.map((podcast) => (
            <DirectoryCard
              isAdding={podcast.trackId === addingId}
              isDisabled={addingId !== null}
              key={podcast.trackId}
              onPress={open}
              podcast={podcast}
            />
          ))}
        </FadingRail>
      </FontScaleLimitContext>
    </View>
  );
}

/** As high as the section usually is: one of the names takes two lines. */
export function PodcastDirectorySkeleton() {
  const side = useCardSide();
  return (
    <View style={styles.section}>
      <Heading />
      <FontScaleLimitContext value={growth.half}>
        <PlaceholderGroup>
          <FadingRail isProbablyLong rightFade={38} scrollEnabled={false}>
            {[0, 1, 2, 3].map((card) => (
              <View key={card} style={{ width: side }}>
                <Skeleton style={[styles.cover, { height: side }]} />
                <SkeletonTextLine style={styles.name} variant="label" width="92%" />
                <SkeletonTextLine style={[styles.name, styles.nextLine]} variant="label" width="56%" />
                <SkeletonTextLine style={styles.artist} variant="caption" width="78%" />
              </View>
            ))}
          </FadingRail>
        </PlaceholderGroup>
      </FontScaleLimitContext>
    </View>
  );
}

function Heading() {
  const { t } = useTranslation();
  return (
    <AppText accessibilityRole="header" color="muted" variant="caption">
      {t('search.directoryTitle')}
    </AppText>
  );
}

/** Opens a podcast, and adds it first if necessary. While one is being added, further taps are ignored. */
function useOpenPodcast(onSelectPodcast: () => void) {
  const { t } = useTranslation();
  const router = useRouter();
  const { openContent } = useContentNavigation();
  const isSignedIn = useAuth().user !== null;
  const { act, running } = useAct<number>({ onlyOne: true });

  const open = (podcast: FoundPodcast) => {
    if (running.length > 0) return;
    onSelectPodcast();
    if (podcast.seq !== null) return openContent(`/podcasts/${podcast.seq}`);
    if (!isSignedIn) return router.push('/sign-in');
    const add = async (page: PressedPage) => {
      const seq = await addDirectoryPodcast(podcast);
      await new Promise((arrived) => setTimeout(arrived, ARRIVAL_MS));
      if (!page.isOver()) openContent(`/podcasts/${seq}`);
    };
    act(podcast.trackId, add, { title: t('search.directoryAddFailed') });
  };
  return { addingId: running[0] ?? null, open };
}

type DirectoryCardProps = {
  podcast: FoundPodcast;
  isAdding: boolean;
  isDisabled: boolean;
  onPress: (podcast: FoundPodcast) => void;
};

function DirectoryCard({ podcast, isAdding, isDisabled, onPress }: DirectoryCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const side = useCardSide();
  const { artistName, artworkUrl100, artworkUrl600, seq, trackName } = podcast;
  return (
    <AppPressable
      accessibilityHint={seq === null ? t('search.directoryAddHint') : undefined}
      accessibilityLabel={joinFacts(trackName, artistName)}
      accessibilityState={{ busy: isAdding }}
      disabled={isDisabled}
      onPress={() => onPress(podcast)}
      style={({ pressed }) => [{ width: side }, pressed && styles.pressed]}
    >
      <View style={[styles.cover, { borderColor: colors.border, height: side }]}>
        <Artwork generatedFallbackName={trackName} imageUrl={artworkUrl600 || artworkUrl100} style={styles.artwork} />
        {isAdding && (
          <View style={[styles.adding, { backgroundColor: colors.scrim }]}>
            <LoadingIndicator color={colors.onMedia} />
          </View>
        )}
      </View>
      <AppText numberOfLines={2} style={styles.name} variant="label">
        {trackName}
      </AppText>
      <AppText color="muted" numberOfLines={1} style={styles.artist} variant="caption">
        {artistName}
      </AppText>
    </AppPressable>
  );
}

/** A card grows with its texts, so that they break as usual. */
const useCardSide = () => COVER * useTextScale(growth.half);
const COVER = 104;

const styles = StyleSheet.create({
  section: { gap: spacing.xs },
  pressed: { opacity: 0.68 },
  cover: { borderRadius: 14, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
  artwork: { height: '100%', width: '100%' },
  adding: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 13.5, lineHeight: 18, marginTop: spacing.xs },
  nextLine: { marginTop: 0 },
  artist: { fontSize: 12, lineHeight: 16 },
});
