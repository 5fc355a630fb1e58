/*
 * Lays out the sections of the home page and decides what each one shows while its data is read.
 * HomeFeedList picks the sections from settings and session and leaves their drawing to
 * `renderSection`. HomeFeedSection takes the state of a query and the finished rails, and chooses
 * between placeholder, message and rails. HomeFeedSectionSkeleton draws the same frame without a
 * query. Both take their placeholder from `looks`, so that a section keeps its shape when one
 * replaces the other.
 */
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UseQueryResult } from '@tanstack/react-query';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import ComponentIcon from 'lucide-react-native/icons/component';
import DiscIcon from 'lucide-react-native/icons/disc';
import HandPlatterIcon from 'lucide-react-native/icons/hand-platter';
import HistoryIcon from 'lucide-react-native/icons/history';
import ListCheckIcon from 'lucide-react-native/icons/list-check';
import NewspaperIcon from 'lucide-react-native/icons/newspaper';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import { useAuth } from '@/core/session/AuthProvider';
import type { HomeSectionId } from '@/core/settings/homeSections';
import { useSettings } from '@/core/settings/SettingsProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useTurn } from '@/ui/rendering/useTurn';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { HomeRailSkeleton } from './HomeRail';
import { VideoDivider } from './VideoDivider';

type Look = { icon: AppIcon; placeholder: ReactNode };

/** Placeholders are as high as most sections, so that the ones below stay in their places. */
const looks: Record<HomeSectionId, Look> = {
  collections: { icon: ComponentIcon, placeholder: <HomeRailSkeleton variant="collection" /> },
  foryou: { icon: HandPlatterIcon, placeholder: <HomeRailSkeleton rows={3} /> },
  mypodcasts: { icon: ListCheckIcon, placeholder: <HomeRailSkeleton variant="podcast" /> },
  myepisodes: { icon: NewspaperIcon, placeholder: <HomeRailSkeleton rows={3} /> },
  episodes: { icon: DiscIcon, placeholder: <EpisodesAndVideosSkeleton /> },
  podcasts: { icon: PodcastIcon, placeholder: <HomeRailSkeleton variant="podcast" /> },
  latest: { icon: HistoryIcon, placeholder: <HomeRailSkeleton rows={2} /> },
};
/**
 * These are left out while nobody is signed in, even if they are enabled in the settings.
 */
const PERSONAL: readonly HomeSectionId[] = ['foryou', 'mypodcasts', 'myepisodes'];

/**
 * Without `max`, all the shown sections are drawn, because `slice(0, undefined)` goes to the end.
 */
type HomeFeedListProps = { max?: number; renderSection: (id: HomeSectionId) => ReactNode };

/** The enabled sections, in the order that the listener chose. */
export function HomeFeedList({ max, renderSection }: HomeFeedListProps) {
  const isSignedIn = useAuth().user !== null;
  const { homeSections } = useSettings();
  // Filtered before the cut, so `max` counts visible sections. Signed out, with 'foryou',
  // 'episodes' and 'latest' enabled and a `max` of 2, the last two are shown.
  const shown = homeSections.filter(({ id, enabled }) => enabled && (isSignedIn || !PERSONAL.includes(id)));
  return (
    <View style={styles.list}>
      {shown.slice(0, max).map(({ id }) => (
        <Fragment key={id}>{renderSection(id)}</Fragment>
      ))}
    </View>
  );
}

type HomeSectionProps = {
  id: HomeSectionId;
  /** Opens the page with the whole list. */
  onOpen?: () => void;
  /**
   * Just the fields used here, so a parent can also pass a state that it has put together from
   * several queries.
   */
  read: Pick<UseQueryResult, 'data' | 'isError' | 'isFetching' | 'isPending' | 'isPlaceholderData' | 'refetch'>;
  /**
   * Tells whether the rails have nothing to show. The parent decides, as the shape of `data` isn't
   * known here.
   */
  isEmpty: boolean;
  /** The rails. They stay visible if a later read fails. */
  children: ReactNode;
};

/**
 * Message and rails don't exclude each other: if a later read fails, the error stands above the
 * cards that are already there.
 */
export function HomeFeedSection({ id, onOpen, read, isEmpty, children }: HomeSectionProps) {
  const { t } = useTranslation();
  const { placeholder } = looks[id];
  const { data, isError, isFetching, isPending, isPlaceholderData, refetch } = read;
  // The cards wait for their turn even when the data is ready, and the placeholder stays until
  // then. With no data, a first read or a new try counts as loading. An empty list that is only
  // placeholder data counts as loading too, so "nothing here" isn't claimed before the real
  // answer.
  const canShowCards = useTurn(data !== undefined);
  // After "Try again", the placeholder replaces the error.
  const isLoading = data === undefined ? isPending || isFetching : !canShowCards || (isPlaceholderData && isEmpty);
  return (
    <View style={styles.section} testID={`home-${id}`}>
      <SectionHeading id={id} onOpen={onOpen} />
      {isLoading && <View style={styles.placeholder}>{placeholder}</View>}
      {!isLoading && (isError || isEmpty) && (
        <View style={styles.inset}>
          {isError ? (
            <QueryFeedback error onRetry={() => void refetch()} />
          ) : (
            <QueryFeedback message={t(`homeSections.${id}.empty`)} />
          )}
        </View>
      )}
      {canShowCards && children}
    </View>
  );
}

/**
 * The caller brings the heading's placeholder. It stands in a box of fixed height, so its own size
 * doesn't move what is below.
 */
export function HomeFeedSectionSkeleton({ id, heading }: { id: HomeSectionId; heading: ReactNode }) {
  return (
    <View style={styles.section}>
      <View style={[styles.inset, styles.headingPlaceholder]}>{heading}</View>
      <View style={styles.placeholder}>{looks[id].placeholder}</View>
    </View>
  );
}

/**
 * `looks` creates this element while the module loads, before `styles` exists. That works because
 * the body runs only when the element is rendered. The divider has a margin at the end, since the
 * surrounding placeholder has one at the start only.
 */
function EpisodesAndVideosSkeleton() {
  return (
    <View style={styles.rails}>
      <HomeRailSkeleton rows={2} />
      <View style={styles.divider}>
        <VideoDivider />
      </View>
      <HomeRailSkeleton />
    </View>
  );
}

function SectionHeading({ id, onOpen }: { id: HomeSectionId; onOpen?: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // Renamed with a capital letter, because JSX would take `<icon />` for a built-in element.
  const { icon: Icon } = looks[id];
  const title = t(`homeSections.${id}.title`);
  // Built once for both forms of the heading. The chevron appears only where a press leads
  // somewhere.
  const content = (
    <>
      <Icon color={colors.foreground} size={19} />
      <AppText accessibilityRole="header" maxFontSizeMultiplier={1.8} style={styles.title} variant="title">
        {title}
      </AppText>
      {onOpen && <ChevronRightIcon color={colors.muted} size={18} />}
    </>
  );
  // Without a page to open, the heading is a plain view, so it isn't announced as something to
  // press.
  if (!onOpen) return <View style={[styles.heading, styles.inset]}>{content}</View>;
  return (
    <AppPressable
      accessibilityLabel={title}
      hitSlop={HEADING_HIT_SLOP}
      onPress={onOpen}
      style={({ pressed }) => [styles.heading, styles.inset, pressed && styles.pressed]}
    >
      {content}
    </AppPressable>
  );
}

/**
 * The title's line is 24 high, and 12 above and 8 below make 44 to touch without moving the
 * layout. The constant may stand below its use, as it is read only during a render.
 */
const HEADING_HIT_SLOP = { bottom: 8, top: 12 };

/**
 * `headingPlaceholder` is as high as one line of `title`, 24, so the cards don't jump when the
 * real heading arrives. Change the two together.
 */
const styles = StyleSheet.create({
  list: { gap: spacing.xl },
  section: { gap: spacing.sm },
  rails: { gap: spacing.sm },
  divider: { marginRight: spacing.md },
  inset: { marginHorizontal: spacing.md },
  // Without a margin at the end, because the cards reach the window's edge too.
  placeholder: { marginLeft: spacing.md },
  heading: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', gap: spacing.xs },
  headingPlaceholder: { height: 24, justifyContent: 'center' },
  title: { flexShrink: 1, fontSize: 19, letterSpacing: -0.25, lineHeight: 24 },
  pressed: { opacity: 0.64 },
});
