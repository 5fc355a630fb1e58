/*
 * Draws a clip as a card for lists, and a skeleton with the same measures. ClipCard wraps the body
 * in a Foldable that plays its removal; the body works out title, time and date once and uses them
 * for both the visible text and the spoken label. The more button lies over the footer as a
 * sibling of the pressable card, placed by the footer's measured height. Card and skeleton share
 * one set of styles, so a change to the card's structure has to be repeated in the skeleton.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import CalendarIcon from 'lucide-react-native/icons/calendar';
import CrosshairIcon from 'lucide-react-native/icons/crosshair';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import TriangleAlertIcon from 'lucide-react-native/icons/triangle-alert';
import type { Clip } from '@/core/client/records/clips';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { getClipStatusKey } from '@/core/processing/clipStatus';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import type { AppHref } from '@/navigation/routes';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { EpisodeArtwork } from '../artwork/EpisodeArtwork';
import { CardZoomPressable } from '../CardZoomPressable';
import { MoreButton, MoreButtonSkeleton } from '../MoreButton';
import { offerMoreActions } from '../offerMoreActions';
import { joinFacts } from '../spokenFacts';
import { formatClipDate } from './clipDate';
import { formatClipRange } from './clipRecord';
import { ClipStatus } from './ClipStatus';
import { Foldable } from '../Foldable';

/**
 * Side of the more button. It is 20 higher than a footer of one line, so it reaches 10 past it
 * above and below.
 */
const MORE_SIZE = 44;
/** With one line of facts. */
const FOOTER_HEIGHT = 24;

type ClipCardProps = {
  clip: Clip;
  /** The latest status. Without it, the clip's own status is used. */
  status?: Clip['status'];
  href?: AppHref;
  onPress?: () => void;
  /** Opens further actions, also from the more button. Keep the function the same between renders. */
  onLongPress?: (clip: Clip) => void;
  /** The card fades and folds, then reports its clip's id. */
  removing?: boolean;
  /**
   * Gets the id, not the clip, once Foldable reports that the card is gone. Without it Foldable
   * gets no callback.
   */
  onRemoved?: (id: number) => void;
};

/** The row of every list of clips. */
export const ClipCard = memo(function ClipCard({ removing = false, onRemoved, ...card }: ClipCardProps) {
  return (
    <Foldable isLeaving={removing} onGone={onRemoved && (() => onRemoved(card.clip.id))}>
      <ClipCardBody {...card} />
    </Foldable>
  );
});

/**
 * The default applies only when status is undefined, so a status from the caller wins over the
 * clip's own in the label, the panel and the warning alike. The panel shows the clip's text only
 * when the status is "done", with line breaks and runs of spaces made single spaces so that they
 * don't use up its two lines. Any other status shows ClipStatus there.
 */
function ClipCardBody({ clip, status = clip.status, href, onPress, onLongPress }: ClipCardProps) {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  // Undefined without onLongPress. This one value decides on the button, the footer's room for it
  // and the offered actions. It passes the clip along, so a list can share one function among its
  // rows, which memo needs to skip unchanged cards.
  const showMore = onLongPress && (() => onLongPress(clip));
  // Starts at the height of one line, so the button is in place on the first draw; onLayout
  // corrects it when the facts wrap. At normal text size two lines are 17 + 2 + 17 = 36 high,
  // which moves the button up by 6.
  const [footerHeight, setFooterHeight] = useState(FOOTER_HEIGHT);
  const date = formatClipDate(clip.createTime, useFormattingLocale());
  // With || a title of nothing but spaces, trimmed to an empty string, also falls back to the
  // date.
  const title = clip.summary?.title?.trim() || t('clips.createdAt', { date });
  // A missing or null flag gives no warning, and neither does a failed clip.
  const mayBeOff = clip.timeMayBeInaccurate === true && status !== 'failed';
  const range = formatClipRange(clip);
  // A clip without a range shows its single point in time. The footer's icon follows the same
  // choice: scissors for a range, a crosshair for a point.
  const time = range ?? formatPlaybackTime(clip.point);

  // The label gathers the facts drawn on the card for a screen reader, so a new fact needs a place
  // there too. The more button stays outside the pressable, which keeps its press and its name
  // apart from the card's.
  return (
    <View>
      <CardZoomPressable
        {...offerMoreActions(showMore, t)}
        accessibilityLabel={joinFacts(
          title,
          clip.episodeTitle,
          clip.podcastName,
          t(`clips.statusLabels.${getClipStatusKey(status, clip)}`),
          mayBeOff && t('clips.timeMayBeInaccurate.short'),
          time,
          date,
        )}
        href={href}
        onPress={onPress}
        style={({ pressed }) => [
          styles.card,
          { backgroundColor: colors.cardSecondary, borderColor: colors.border },
          pressed && styles.pressed,
        ]}
        testID={`clip-card-${clip.id}`}
      >
        <ClipSource clip={clip} />
        <View style={[styles.panel, { backgroundColor: colors.card }]}>
          <AppText numberOfLines={2} variant="label">
            {title}
          </AppText>
          {status !== 'done' ? (
            <ClipStatus clip={clip} status={status} />
          ) : clip.content?.trim() ? (
            <AppText color="muted" numberOfLines={2} style={styles.content} variant="caption">
              {clip.content.replace(/\s+/g, ' ')}
            </AppText>
          ) : null}
          {mayBeOff && <Fact icon={TriangleAlertIcon} text={t('clips.timeMayBeInaccurate.short')} />}
        </View>
        <View
          onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}
          style={[styles.footer, showMore && styles.footerBesideMore]}
        >
          <Fact icon={range ? ScissorsIcon : CrosshairIcon} text={time} />
          <Fact icon={CalendarIcon} text={date} />
        </View>
      </CardZoomPressable>
      {showMore && (
        <MoreButton onPress={showMore} style={[styles.more, { bottom: getMorePlace(footerHeight) }]} title={title} />
      )}
    </View>
  );
}

/** As high as a finished clip with a title of one line. */
export function ClipCardSkeleton({ more }: { more: boolean }) {
  const { border, card, cardSecondary } = useAppTheme().colors;
  // The value of more should match whether the real card gets onLongPress. Otherwise the button
  // and the footer's padding change when the clip arrives. Nothing is measured here: the button's
  // place assumes a footer of one line.
  return (
    <View>
      <View style={[styles.card, { backgroundColor: cardSecondary, borderColor: border }]}>
        <View style={styles.source}>
          <Skeleton style={[styles.artwork, { backgroundColor: border }]} />
          <View style={styles.sourceText}>
            <SkeletonTextLine color={border} style={styles.episode} variant="caption" width="78%" />
            <SkeletonTextLine color={border} style={styles.podcast} variant="caption" width="46%" />
          </View>
        </View>
        <View style={[styles.panel, { backgroundColor: card }]}>
          <SkeletonTextLine variant="label" width="76%" />
          <View>
            <SkeletonTextLine style={styles.content} variant="caption" />
            <SkeletonTextLine style={styles.content} variant="caption" width="78%" />
          </View>
        </View>
        <View style={[styles.footer, more && styles.footerBesideMore]}>
          <SkeletonTextLine color={border} style={styles.factText} variant="caption" width={72} />
          <SkeletonTextLine color={border} style={styles.factText} variant="caption" width={80} />
        </View>
      </View>
      {more && <MoreButtonSkeleton color={border} style={[styles.more, { bottom: getMorePlace(FOOTER_HEIGHT) }]} />}
    </View>
  );
}

function ClipSource({ clip }: { clip: Clip }) {
  const { colors } = useAppTheme();
  // EpisodeArtwork adds no view around cover and badge, so this 40 by 40 view is what the badge is
  // positioned against. It must not hide overflow, since the badge sticks out by 3 at the right
  // and the bottom.
  return (
    <View style={styles.source}>
      <View style={styles.artwork}>
        <EpisodeArtwork
          episodeImageUrl={clip.episodeCover}
          podcastBadgeStyle={[styles.badge, { borderColor: colors.cardSecondary }]}
          podcastImageUrl={clip.podcastCover}
          style={styles.artwork}
        />
      </View>
      <View style={styles.sourceText}>
        <AppText numberOfLines={1} style={styles.episode} variant="caption">
          {clip.episodeTitle}
        </AppText>
        <AppText color="muted" numberOfLines={1} style={styles.podcast} variant="caption">
          {clip.podcastName}
        </AppText>
      </View>
    </View>
  );
}

/**
 * The text has no line limit, so large type makes the footer grow instead of cutting off a time or
 * date.
 */
function Fact({ icon: Icon, text }: { icon: AppIcon; text: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.fact}>
      <Icon color={colors.muted} size={12} />
      <AppText color="muted" style={styles.factText} variant="caption">
        {text}
      </AppText>
    </View>
  );
}

/**
 * Border and padding are constants because the card's style and getMorePlace both need them: the
 * button is placed from the card's outer edge, while the footer ends inside both.
 */
const BORDER = 1;
const PADDING = spacing.sm;
/** Beside the middle of the footer. */
const getMorePlace = (footerHeight: number) => BORDER + PADDING + (footerHeight - MORE_SIZE) / 2;

/**
 * The panel's minimum height keeps cards with little or no text from shrinking. The footer's right
 * padding of 52 makes the facts wrap before they run under the 44 wide button.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radii.md, borderWidth: BORDER, gap: spacing.sm, padding: PADDING },
  pressed: { opacity: 0.7 },
  source: { alignItems: 'center', flexDirection: 'row', gap: 10 },
  sourceText: { flex: 1, minWidth: 0 },
  episode: { fontFamily: typography.semibold },
  podcast: { fontFamily: typography.body, fontSize: 12, lineHeight: 17 },
  artwork: { borderRadius: 8, height: 40, width: 40 },
  badge: { borderRadius: 5, borderWidth: 1.5, bottom: -3, height: 17, position: 'absolute', right: -3, width: 17 },
  panel: { borderRadius: radii.sm, gap: 6, justifyContent: 'center', minHeight: 74, padding: spacing.sm },
  content: { fontFamily: typography.body, lineHeight: 19 },
  footer: {
    alignContent: 'center',
    alignItems: 'center',
    columnGap: 14,
    flexDirection: 'row',
    flexWrap: 'wrap',
    minHeight: FOOTER_HEIGHT,
    rowGap: 2,
  },
  footerBesideMore: { paddingRight: 52 },
  fact: { alignItems: 'center', flexDirection: 'row', gap: 5 },
  factText: { fontFamily: typography.body, fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 17 },
  more: { height: MORE_SIZE, position: 'absolute', right: spacing.xxs, width: MORE_SIZE },
});
