import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Block, Column, endsApart, fill, fromTop, Row } from '@/ui/skeleton/placeholderParts';
import { SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type MoreProps = { more: boolean };

function WithMoreColumn({ more, minHeight, children }: MoreProps & { minHeight?: number; children: ReactNode }) {
  return (
    <Row gap={spacing.xs} style={{ minHeight }}>
      {children}
      {more && (
        <View style={styles.moreColumn}>
          <Block height={5} width={20} />
        </View>
      )}
    </Row>
  );
}

/** Most titles take one line. A list that leaves out the podcasts shows two lines of show notes in their place. */
export function EpisodeRow({ more, showPodcastFooter }: MoreProps & { showPodcastFooter: boolean }) {
  return (
    <WithMoreColumn minHeight={92} more={more}>
      <Row gap={12} style={[fill, fromTop, styles.episode]}>
        <Block height={48} width={48} />
        <Column gap={4} style={fill}>
          <Row style={[endsApart, styles.episodeFacts]}>
            <Block height={12} width="60%" />
            <Block height={8} width={32} />
          </Row>
          <SkeletonTextLine width="72%" />
          {showPodcastFooter ? (
            <Row gap={4}>
              <Block height={18} radius={4} width={18} />
              <View style={fill}>
                <SkeletonTextLine width="55%" />
              </View>
            </Row>
          ) : (
            <View>
              <SkeletonTextLine height={18} width="96%" />
              <SkeletonTextLine height={18} width="84%" />
            </View>
          )}
        </Column>
      </Row>
    </WithMoreColumn>
  );
}

export function MediaRow({ more }: MoreProps) {
  return (
    <WithMoreColumn minHeight={66} more={more}>
      <Row gap={12} style={[fill, styles.media]}>
        <Block height={58} width={58} />
        <Column gap={2} style={fill}>
          <SkeletonTextLine width="72%" />
          <SkeletonTextLine width="94%" />
          <SkeletonTextLine height={16} width="40%" />
        </Column>
      </Row>
    </WithMoreColumn>
  );
}

export function ListRow({ more }: MoreProps) {
  return (
    <WithMoreColumn more={more}>
      <Row gap={12} style={[fill, fromTop, styles.list]}>
        <Block height={44} radius={12} style={styles.listIcon} width={44} />
        <View style={fill}>
          <SkeletonTextLine height={26} width="72%" />
          <Row gap={8}>
            <View style={fill}>
              <SkeletonTextLine height={18} width="80%" />
            </View>
            <SkeletonTextLine height={18} width={18} />
            <Row style={styles.covers}>
              {[0, 1, 2].map((cover) => (
                <Block height={24} key={cover} radius={6} style={cover > 0 && styles.overlap} width={24} />
              ))}
            </Row>
          </Row>
        </View>
      </Row>
    </WithMoreColumn>
  );
}

export function OptionRow() {
  return (
    <Row gap={12} style={styles.option}>
      <Block height={40} width={40} />
      <Column gap={2} style={fill}>
        <SkeletonTextLine width="58%" />
        <SkeletonTextLine height={18} width="28%" />
      </Column>
    </Row>
  );
}

/** As high as a finished `ClipCard`, and in its colours. */
export function ClipRow({ more }: MoreProps) {
  const { border, card, cardSecondary } = useAppTheme().colors;
  return (
    <View style={[styles.clip, { backgroundColor: cardSecondary, borderColor: border }]}>
      <Row gap={12}>
        <Block color={border} height={40} radius={6} width={40} />
        <View style={fill}>
          <SkeletonTextLine color={border} height={18} width="78%" />
          <SkeletonTextLine color={border} height={15} width="46%" />
        </View>
      </Row>
      <View style={[styles.clipText, { backgroundColor: card }]}>
        <SkeletonTextLine height={20} width="76%" />
        <View>
          <SkeletonTextLine height={19} />
          <SkeletonTextLine height={19} width="78%" />
        </View>
      </View>
      <Row gap={12} style={styles.clipFooter}>
        <Block color={border} height={10} width={72} />
        <Block color={border} height={10} width={80} />
      </Row>
      {more && <Block color={border} height={5} style={styles.clipMore} width={20} />}
    </View>
  );
}

export function HistoryRow() {
  const { colors } = useAppTheme();
  return (
    <Row gap={12} style={[styles.history, { borderColor: colors.border }]}>
      <Block height={30} radius={9} width={30} />
      <Column gap={2} style={fill}>
        <SkeletonTextLine height={21} width="78%" />
        <SkeletonTextLine height={18} width="28%" />
      </Column>
      <Block height={14} width={8} />
    </Row>
  );
}

const styles = StyleSheet.create({
  moreColumn: { alignItems: 'center', alignSelf: 'stretch', justifyContent: 'center', width: 48 },
  episode: { paddingHorizontal: 4, paddingVertical: 12 },
  episodeFacts: { height: 20 },
  media: { paddingHorizontal: 4, paddingVertical: 8 },
  list: { paddingHorizontal: 4, paddingVertical: 10 },
  listIcon: { marginTop: 2 },
  covers: { justifyContent: 'flex-end', width: 60 },
  overlap: { marginLeft: -6 },
  option: { minHeight: 56, paddingVertical: 8 },
  clip: { borderRadius: radii.md, borderWidth: 1, gap: 12, padding: 12 },
  clipText: { borderRadius: 10, gap: 6, minHeight: 74, padding: 12 },
  clipFooter: { minHeight: 24, paddingRight: 52 },
  clipMore: { bottom: 21.5, position: 'absolute', right: 12 },
  history: { borderBottomWidth: StyleSheet.hairlineWidth, paddingVertical: 10 },
});
