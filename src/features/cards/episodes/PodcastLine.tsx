import { StyleSheet, View } from 'react-native';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import { AppText } from '@/ui/AppText';
import { normalizeArtworkUrl } from '@/core/links/artworkUrl';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Artwork } from '../artwork/Artwork';

/** The podcast's name at the bottom of an episode's card. */
export function PodcastLine({ imageUrl, name }: { imageUrl: string | null | undefined; name: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.line}>
      {normalizeArtworkUrl(imageUrl) ? (
        <Artwork imageUrl={imageUrl} style={styles.cover} />
      ) : (
        <PodcastIcon color={colors.muted} size={14} />
      )}
      <AppText color="muted" numberOfLines={1} style={styles.name} variant="caption">
        {name}
      </AppText>
    </View>
  );
}

export const PodcastLineSkeleton = () => (
  <View style={styles.line}>
    <Skeleton style={styles.cover} />
    <SkeletonTextLine style={styles.name} variant="caption" width="55%" />
  </View>
);

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs },
  cover: { borderRadius: 4, height: 18, width: 18 },
  name: { flex: 1, fontFamily: typography.body, lineHeight: 20 },
});
