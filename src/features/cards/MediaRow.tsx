import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import PlayIcon from 'lucide-react-native/icons/play';
import { useTranslation } from '@/locales/useTranslation';
import type { AppHref } from '@/navigation/routes';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing, typography } from '@/ui/theme';
import { Artwork } from './artwork/Artwork';
import { CardZoomPressable } from './CardZoomPressable';
import { MoreButton, MoreButtonSkeleton } from './MoreButton';
import { offerMoreActions } from './offerMoreActions';
import { rowStyles } from './rowStyles';
import { joinFacts } from './spokenFacts';

export type MediaRowProps = {
  title: string;
  /** Badges after the title. */
  titleTrailing?: ReactNode;
  subtitle?: string | null;
  /** An icon before the subtitle. Also shown without a subtitle. */
  subtitleLeading?: ReactNode;
  /** Below the texts. */
  supportingContent?: ReactNode;
  imageUrl?: string | null;
  fallbackImageUrl?: string | null;
  href?: AppHref;
  onPress?: () => void;
  onLongPress?: () => void;
  /** Without it, the more button calls `onLongPress`. */
  onMorePress?: () => void;
  /** Adds a play button. */
  onAction?: () => void;
  actionAccessibilityLabel?: string;
  accessibilityLabel?: string;
};

/** A row with a picture and a few texts, as podcasts are listed. */
export const MediaRow = memo(function MediaRow({
  title,
  subtitle,
  href,
  onPress,
  onLongPress,
  onMorePress = onLongPress,
  onAction,
  actionAccessibilityLabel,
  accessibilityLabel = joinFacts(title, subtitle),
  ...content
}: MediaRowProps) {
  const { t } = useTranslation();
  const body = <MediaRowBody {...content} subtitle={subtitle} title={title} />;
  const opens = href !== undefined || onPress !== undefined;
  return (
    <View style={styles.row}>
      {opens || onLongPress ? (
        <CardZoomPressable
          {...offerMoreActions(onLongPress, t)}
          accessibilityLabel={accessibilityLabel}
          containerStyle={rowStyles.place}
          href={href}
          onPress={onPress}
          style={({ pressed }) => [rowStyles.card, styles.card, pressed && opens && styles.pressed]}
        >
          {body}
        </CardZoomPressable>
      ) : (
        <View style={[rowStyles.card, styles.card]}>{body}</View>
      )}
      {onAction && (
        <AppButton
          icon={PlayIcon}
          iconFilled
          iconOnly
          label={actionAccessibilityLabel ?? t('player.play')}
          onPress={onAction}
          style={styles.action}
          variant="secondary"
        />
      )}
      {onMorePress && <MoreButton onPress={onMorePress} style={[rowStyles.more, styles.more]} title={title} />}
    </View>
  );
});

export function MediaRowSkeleton({ more }: { more: boolean }) {
  return (
    <View style={styles.row}>
      <View style={[rowStyles.card, styles.card]}>
        <Skeleton style={styles.artwork} />
        <View style={styles.texts}>
          <SkeletonTextLine style={styles.title} variant="label" width="72%" />
          <SkeletonTextLine style={styles.subtitle} variant="caption" width="94%" />
          <SkeletonTextLine height={16} variant="caption" width="40%" />
        </View>
      </View>
      {more && <MoreButtonSkeleton style={[rowStyles.more, styles.more]} />}
    </View>
  );
}

type MediaRowBodyProps = Pick<
  MediaRowProps,
  'title' | 'titleTrailing' | 'subtitle' | 'subtitleLeading' | 'supportingContent' | 'imageUrl' | 'fallbackImageUrl'
>;

function MediaRowBody(props: MediaRowBodyProps) {
  const { title, titleTrailing, subtitle, subtitleLeading, supportingContent, imageUrl, fallbackImageUrl } = props;
  return (
    <>
      <Artwork fallbackImageUrl={fallbackImageUrl} imageUrl={imageUrl} style={styles.artwork} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <AppText numberOfLines={2} style={styles.title} variant="label">
            {title}
          </AppText>
          {titleTrailing}
        </View>
        {(subtitle || subtitleLeading != null) && (
          <View style={styles.line}>
            {subtitleLeading}
            {subtitle ? (
              <AppText color="muted" numberOfLines={2} style={styles.subtitle} variant="caption">
                {subtitle}
              </AppText>
            ) : null}
          </View>
        )}
        {supportingContent}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs, minHeight: 66 },
  card: { alignItems: 'center', paddingVertical: spacing.xs },
  pressed: { opacity: 0.68 },
  artwork: { borderRadius: radii.sm, height: 58, width: 58 },
  texts: { flex: 1, gap: 2, minWidth: 0 },
  line: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  title: { flexShrink: 1, fontFamily: typography.medium },
  subtitle: { flexShrink: 1, fontFamily: typography.body, lineHeight: 20 },
  action: { flexShrink: 0 },
  more: { alignSelf: 'stretch' },
});
