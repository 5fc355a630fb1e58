import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Image } from 'expo-image';
import { api } from '@/core/client/apiClient';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { GeneratedArtwork } from '@/features/cards/artwork/GeneratedArtwork';
import * as brandIcons from '@/features/cards/brands/ExportBrandIcons';
import { CollectionTexture } from '@/features/cards/collections/CollectionTexture';
import { SpeakerAvatar } from '@/features/cards/speakers/SpeakerAvatar';
import { SpeakerColorsProvider } from '@/features/cards/speakers/SpeakerColorsProvider';
import { createDetailHeaderTint } from '@/features/cards/tint/detailHeaderTint';
import { ListHeaderGradient } from '@/features/cards/tint/ListHeaderGradient';
import { createPlayerTint } from '@/features/cards/tint/playerTint';
import { usePlayerArtworkColor } from '@/features/cards/tint/usePlayerArtworkColor';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { ExportIconBadge } from '@/ui/rows/ExportCard';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Specimen } from './Specimen';

const speakers = ['Mira Okafor', 'Theo Lind', 'Ines Duarte', '佐藤 花', 'Speaker 5', 'Ana', 'Bo', 'Cy'];

/** The drawings for missing pictures, and the colours taken from a cover. */
export function ArtworkSection() {
  const { colors } = useAppTheme();
  return (
    <>
      <Specimen title="The product">
        <Image source={require('../../assets/sonivex-mark.png')} style={styles.mark} />
        <Image
          contentFit="contain"
          source={require('../../assets/sonivex-wordmark.svg')}
          style={styles.wordmark}
          tintColor={colors.foreground}
        />
      </Specimen>
      <Specimen title="Covers: missing, not to be had, drawn from a name">
        <Artwork imageUrl={null} style={styles.cover} />
        <Artwork imageUrl="/covers/none.png" style={styles.cover} />
        <Artwork generatedFallbackName="Harbour Notes" imageUrl={null} style={styles.cover} />
        <GeneratedArtwork name="ab" style={styles.cover} variant="bauhaus" />
        <GeneratedArtwork name="ab" style={styles.cover} variant="beam" />
      </Specimen>
      <Specimen title="Speakers of one episode">
        <SpeakerColorsProvider names={speakers}>
          {speakers.map((name) => (
            <SpeakerAvatar key={name} name={name} />
          ))}
          <SpeakerAvatar name="Ana" size={18} />
        </SpeakerColorsProvider>
      </Specimen>
      <Specimen title="Where episodes go">
        {Object.entries(brandIcons).map(([name, icon]) => (
          <ExportIconBadge icon={icon} key={name} />
        ))}
      </Specimen>
      <Specimen title="Collections 0 to 5, and headers of lists">
        {[0, 1, 2, 3, 4, 5].map((seq) => (
          <View key={seq} style={styles.tile}>
            <CollectionTexture seq={seq} />
          </View>
        ))}
        {(['Episodes', 'Podcasts', 'Clips'] as const).map((kind) => (
          <View key={kind} style={styles.tile}>
            <ListHeaderGradient kind={kind} />
          </View>
        ))}
      </Specimen>
      <CoverColors />
    </>
  );
}

/** A tap on a cover gives the player and a page's header its colour. */
function CoverColors() {
  const { colors, isDark } = useAppTheme();
  const { data } = api.useQuery('get', '/api/trending/podcasts', { params: { query: { page: 0, pageSize: 12 } } });
  const [chosen, setChosen] = useState<string | null>(null);
  const address = chosen ?? data?.[0]?.Podcast.LargeImg ?? null;
  const artworkColor = usePlayerArtworkColor(address) ?? null;
  const player = artworkColor ? createPlayerTint(artworkColor, colors, isDark) : null;
  const header = createDetailHeaderTint(artworkColor, colors, isDark, 'podcast');
  const swatches = { cover: artworkColor, player: player?.gradientTop, header: header.washTop, glow: header.washGlow };
  return (
    <Specimen column title="Colours of a cover">
      <View style={styles.row}>
        {data?.map(({ Podcast }) => (
          <AppPressable key={Podcast.Seq} onPress={() => setChosen(Podcast.LargeImg)}>
            <Artwork imageUrl={Podcast.LargeImg} style={styles.cover} />
          </AppPressable>
        ))}
      </View>
      <View style={styles.row}>
        {Object.entries(swatches).map(([name, backgroundColor]) => (
          <View key={name} style={[styles.tile, styles.swatch, { backgroundColor: backgroundColor ?? undefined }]}>
            <AppText variant="caption">{name}</AppText>
          </View>
        ))}
      </View>
    </Specimen>
  );
}

const styles = StyleSheet.create({
  cover: { borderRadius: radii.sm, height: 64, width: 64 },
  mark: { borderRadius: radii.pill, height: 64, width: 64 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  swatch: { alignItems: 'flex-start', justifyContent: 'flex-end', padding: spacing.xs },
  tile: { borderRadius: radii.sm, height: 76, overflow: 'hidden', width: 108 },
  wordmark: { height: 30, width: 160 },
});
