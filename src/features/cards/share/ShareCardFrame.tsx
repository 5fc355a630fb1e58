import type { ReactNode, Ref } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Image as VectorImage } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import { SITE_URL } from '@/core/links/siteLinks';
import { mediaRequestOptions } from '@/media-services/offline/mediaRequestOptions';
import { AppText } from '@/ui/AppText';
import { normalizeArtworkUrl } from '@/core/links/artworkUrl';
import { QrCode } from '@/ui/brand/QrCode';
import { primitiveColors, radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useCardReadiness } from './useCardReadiness';

type ShareCardFrameProps = {
  /** The view whose picture is taken. */
  ref: Ref<View>;
  coverUrl: string | null;
  podcastName: string;
  episodeTitle: string;
  /** The link that the code on the card leads to. */
  qrValue: string;
  onReadyChange: (ready: boolean) => void;
  accessibilityLabel: string;
  testID?: string;
  children: ReactNode;
};

/**
 * The picture that a listener shares: episode, the caller's body, the app's name and a QR code. It looks the same on
 * every phone, so its texts ignore the phone's font size.
 */
export function ShareCardFrame({
  ref,
  coverUrl,
  podcastName,
  episodeTitle,
  qrValue,
  onReadyChange,
  accessibilityLabel,
  testID,
  children,
}: ShareCardFrameProps) {
  const { colors } = useAppTheme();
  const cover = normalizeArtworkUrl(coverUrl);
  const { showsCover, setCoverState, settleMark } = useCardReadiness(cover !== null, onReadyChange);
  return (
    <View
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="image"
      accessible
      collapsable={false}
      ref={ref}
      style={[styles.card, { backgroundColor: colors.background }]}
      testID={testID}
    >
      <View style={styles.header}>
        {cover && showsCover && (
          // React Native's image view. Other image libraries decode into graphics memory, which cannot be captured.
          <Image
            onError={() => setCoverState('failed')}
            onLoad={() => setCoverState('ready')}
            resizeMode="contain"
            source={{ uri: cover, ...(cover.startsWith('https://') && mediaRequestOptions()) }}
            style={[styles.cover, { backgroundColor: colors.cardSecondary }]}
            testID="share-card-cover"
          />
        )}
        <View style={styles.titles}>
          <View style={styles.podcast}>
            <PodcastIcon color={colors.muted} size={14} />
            <AppText allowFontScaling={false} color="muted" numberOfLines={1} style={styles.podcastName}>
              {podcastName}
            </AppText>
          </View>
          <AppText allowFontScaling={false} numberOfLines={2} style={styles.episodeTitle}>
            {episodeTitle}
          </AppText>
        </View>
      </View>
      {children}
      <View style={styles.footer}>
        <View style={[styles.brand, { borderColor: colors.border }]}>
          <View style={styles.marks}>
            <Image
              onError={() => settleMark('mark')}
              onLoad={() => settleMark('mark')}
              source={require('../../../../assets/sonivex-mark.png')}
              style={styles.mark}
              testID="share-card-mark"
            />
            <View style={styles.names}>
              <VectorImage
                contentFit="contain"
                onError={() => settleMark('wordmark')}
                onLoad={() => settleMark('wordmark')}
                source={require('../../../../assets/sonivex-wordmark.svg')}
                style={styles.wordmark}
                tintColor={colors.muted}
              />
              <AppText allowFontScaling={false} color="muted" style={styles.address}>
                {SITE_URL.replace(/^https?:\/\//, '')}
              </AppText>
            </View>
          </View>
        </View>
        <QrTile value={qrValue} />
      </View>
    </View>
  );
}

function QrTile({ value }: { value: string }) {
  return (
    <LinearGradient
      colors={[primitiveColors.violetDark, primitiveColors.violetHover]}
      end={{ x: 1, y: 1 }}
      start={{ x: 0, y: 0 }}
      style={styles.tile}
    >
      <View style={styles.code}>
        <QrCode background={primitiveColors.paper} foreground={primitiveColors.ink} size={58} value={value} />
      </View>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  address: { fontFamily: typography.medium, fontSize: 12, lineHeight: 16 },
  brand: { borderTopWidth: StyleSheet.hairlineWidth, flex: 1, justifyContent: 'flex-end' },
  card: { gap: spacing.lg, padding: spacing.lg },
  code: { borderRadius: 6, overflow: 'hidden' },
  cover: { borderRadius: 8, height: 64, width: 64 },
  episodeTitle: { fontFamily: typography.semibold, fontSize: 17, lineHeight: 23 },
  footer: { flexDirection: 'row', gap: spacing.md },
  header: { alignItems: 'center', flexDirection: 'row', gap: spacing.md },
  mark: { borderRadius: radii.sm, height: 40, width: 40 },
  marks: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm, opacity: 0.72 },
  names: { flexShrink: 1, gap: spacing.xxs },
  podcast: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs },
  podcastName: { flexShrink: 1, fontFamily: typography.medium, fontSize: 13, lineHeight: 18 },
  tile: { alignItems: 'center', borderRadius: radii.sm, height: 72, justifyContent: 'center', width: 72 },
  wordmark: { height: 15, width: 77 },
  titles: { flex: 1, gap: spacing.xxs, minWidth: 0 },
});
