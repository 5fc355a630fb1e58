import { startTransition, useMemo, useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Image } from 'expo-image';
import { loadable } from '@/platform/host';
import { artworkCandidates } from '@/core/links/artworkUrl';
import { useAppTheme } from '@/ui/ThemeProvider';
import { mediaRequestOptions } from '@/media-services/offline/mediaRequestOptions';
import { GeneratedArtwork } from './GeneratedArtwork';

const fallbackPicture = require('../../../../assets/artwork-fallback.png');
const FADE_MS = 180;
/** Addresses shown since the app started. Their pictures are in memory and appear at once. */
const shownUrls = new Set<string>();

export type ArtworkProps = {
  imageUrl: string | null | undefined;
  /** Tried when the first one doesn't load. */
  fallbackImageUrl?: string | null;
  /** Draws the placeholder from this name instead of showing the usual one. */
  generatedFallbackName?: string | null;
  /** Called with each address that failed, in its normalised form. */
  onImageError?: (url: string) => void;
  /** A picture is on the screen. */
  onDisplay?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Milliseconds in which a loaded picture fades in. */
  transitionDuration?: number;
};

/** Every cover of the app. A placeholder stays until a picture is on the screen. */
export function Artwork({
  imageUrl,
  fallbackImageUrl,
  generatedFallbackName,
  onImageError,
  onDisplay,
  accessibilityLabel,
  style,
  testID,
  transitionDuration = FADE_MS,
}: ArtworkProps) {
  const { colors } = useAppTheme();
  const { url, fail } = useFirstLoadable(imageUrl, fallbackImageUrl);
  const [displayedUrl, setDisplayedUrl] = useState<string | null>(null);
  const wasShown = useMemo(() => url !== null && shownUrls.has(url), [url]);
  const source = useMemo(
    () => url && { uri: loadable(url), ...(url.startsWith('https://') && mediaRequestOptions()) },
    [url],
  );
  const nameLayer = (layer: string) => testID && `${testID}-${layer}`;

  return (
    <View
      accessibilityLabel={accessibilityLabel}
      accessibilityRole={accessibilityLabel ? 'image' : undefined}
      accessible={Boolean(accessibilityLabel)}
      style={[styles.frame, { backgroundColor: colors.cardSecondary }, style]}
      testID={testID}
    >
      {(!url || (url !== displayedUrl && !wasShown)) && (
        <View style={styles.placeholder} testID={nameLayer('fallback')}>
          {generatedFallbackName ? (
            <GeneratedArtwork
              name={generatedFallbackName}
              style={styles.layer}
              testID={nameLayer('generated-fallback')}
              variant="bauhaus"
            />
          ) : (
            <Image
              accessible={false}
              contentFit="contain"
              source={fallbackPicture}
              style={styles.layer}
              testID={nameLayer('fallback-image')}
            />
          )}
        </View>
      )}
      {url && (
        // A new view for each address. Its events do not name the address, so a late error would count for the next
        // picture.
        <Image
          accessible={false}
          // Android would read it from the disk each time it is shown again, and show an empty tile until then.
          cachePolicy="memory-disk"
          contentFit="contain"
          enforceEarlyResizing
          key={url}
          onDisplay={() => {
            shownUrls.add(url);
            // The picture covers the placeholder already. Forty covers at once would hold up what the page still draws.
            startTransition(() => setDisplayedUrl(url));
            onDisplay?.();
          }}
          onError={() => {
            fail(url);
            onImageError?.(url);
          }}
          source={source}
          style={styles.layer}
          testID={nameLayer('image')}
          transition={wasShown ? 0 : transitionDuration}
        />
      )}
    </View>
  );
}

/** The first address that has not failed. New addresses start again at the first. */
function useFirstLoadable(...addresses: (string | null | undefined)[]) {
  const candidates = artworkCandidates(...addresses);
  const key = candidates.join('\n');
  const [failed, setFailed] = useState<{ key: string; urls: string[] }>({ key, urls: [] });
  if (failed.key !== key) setFailed({ key, urls: [] });
  const failedUrls = failed.key === key ? failed.urls : [];
  return {
    url: candidates.find((url) => !failedUrls.includes(url)) ?? null,
    fail: (url: string) =>
      setFailed((current) => (current.key === key ? { key, urls: [...current.urls, url] } : current)),
  };
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  layer: { ...StyleSheet.absoluteFill },
  placeholder: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
