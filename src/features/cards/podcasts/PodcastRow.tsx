import { memo } from 'react';
import { StyleSheet } from 'react-native';
import StarIcon from 'lucide-react-native/icons/star';
import type { PodcastRecord } from '@/core/client/records/podcasts';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { formatPodcastUpdatedDate } from '@/ui/dates';
import { typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { MediaRow, type MediaRowProps } from '../MediaRow';
import { joinFacts } from '../spokenFacts';
import { PodcastPrivateBadge } from './PodcastPrivateBadge';
import { isYouTubePodcastSource } from './podcastSource';
import { YoutubeBrandIcon } from './YoutubeBrandIcon';

type PodcastRowProps = Pick<MediaRowProps, 'onLongPress'> & {
  podcast: PodcastRecord;
  /** The name under which a list keeps the podcast. */
  name?: string;
  isFavorite?: boolean;
  isPrivate?: boolean;
};

/** The row of every list of podcasts, with its author and the date of its newest episode. */
export const PodcastRow = memo(function PodcastRow({
  podcast,
  name = podcast.Name,
  isFavorite = false,
  isPrivate = false,
  ...actions
}: PodcastRowProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const date = formatPodcastUpdatedDate(podcast.LastPublishTime, useFormattingLocale());
  const updated = date && t('search.updatedAt', { date });
  const isYoutube = isYouTubePodcastSource(podcast.Source);
  const owner = podcast.Owner || (isYoutube ? t('common.youtube') : podcast.Source);
  return (
    <MediaRow
      {...actions}
      accessibilityLabel={joinFacts(
        name,
        isFavorite && t('library.states.starred'),
        isPrivate && t('library.filters.private'),
        isYoutube && t('common.youtube'),
        owner !== t('common.youtube') && owner,
        updated,
      )}
      href={`/podcasts/${podcast.Seq}`}
      imageUrl={podcast.LargeImg}
      subtitle={owner}
      subtitleLeading={isYoutube && <YoutubeBrandIcon size={14} />}
      supportingContent={
        updated && (
          <AppText color="muted" style={styles.updated} variant="caption">
            {updated}
          </AppText>
        )
      }
      title={name}
      titleTrailing={
        (isFavorite || isPrivate) && (
          <>
            {isFavorite && <StarIcon color={colors.starred} fill={colors.starred} size={13} />}
            {isPrivate && <PodcastPrivateBadge />}
          </>
        )
      }
    />
  );
});

const styles = StyleSheet.create({
  updated: { fontFamily: typography.body, fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 16 },
});
