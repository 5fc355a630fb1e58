import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { normalizeArtworkUrl, podcastBadgeArtworkUrl } from '@/core/links/artworkUrl';
import { Artwork, type ArtworkProps } from './Artwork';

type EpisodeArtworkProps = Omit<ArtworkProps, 'imageUrl' | 'fallbackImageUrl' | 'onImageError'> & {
  episodeImageUrl: string | null | undefined;
  podcastImageUrl: string | null | undefined;
  /** Places the podcast's cover over a corner of the episode's own. No badge without it. */
  podcastBadgeStyle?: StyleProp<ViewStyle>;
  podcastBadgeTestID?: string;
};

/** An episode's own picture, or its podcast's. The badge goes when the podcast's picture stands in for the episode's. */
export function EpisodeArtwork({
  episodeImageUrl,
  podcastImageUrl,
  podcastBadgeStyle,
  podcastBadgeTestID,
  ...cover
}: EpisodeArtworkProps) {
  const episodeUrl = normalizeArtworkUrl(episodeImageUrl);
  const [failedEpisodeUrl, setFailedEpisodeUrl] = useState<string | null>(null);
  const badgeUrl = podcastBadgeStyle ? podcastBadgeArtworkUrl(episodeImageUrl, podcastImageUrl) : null;
  return (
    <>
      <Artwork
        {...cover}
        fallbackImageUrl={podcastImageUrl}
        imageUrl={episodeImageUrl}
        onImageError={(url) => {
          if (url === episodeUrl) setFailedEpisodeUrl(url);
        }}
      />
      {badgeUrl && failedEpisodeUrl !== episodeUrl && (
        <Artwork imageUrl={badgeUrl} style={podcastBadgeStyle} testID={podcastBadgeTestID} />
      )}
    </>
  );
}
