/*
 * Frames one section of Home: a heading, and below it a placeholder, a message or the rails. The
 * state of the caller's query decides which of them show. Cards wait for their turn from `useTurn`
 * even when the data is already there, and the placeholder fills that time. A failed later read
 * puts the error above the rails instead of replacing them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UseQueryResult } from '@tanstack/react-query';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import type { HomeSectionId } from '@/core/settings/homeSections';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useTurn } from '@/ui/rendering/useTurn';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type HomeSectionProps = {
  id: HomeSectionId;
  icon: AppIcon;
  /** Opens the page with the whole list. */
  onOpen?: () => void;
  /**
   * The part of a query result that is used here, so a caller can pass the whole result.
   */
  read: Pick<UseQueryResult, 'data' | 'isError' | 'isFetching' | 'isPending' | 'refetch'>;
  /**
   * Has no effect while the section loads, so it may be true before there is data. An error takes
   * precedence over it.
   */
  isEmpty: boolean;
  placeholder: ReactNode;
  /** The rails. They stay visible if a later read fails. */
  children: ReactNode;
};

/**
 * A first read shows the placeholder. If it fails, `data` is undefined and nothing is fetching, so
 * the error shows; a retry sets `isFetching` and brings the placeholder back. With data, the
 * placeholder stays until `canShowCards` is true.
 */
export function HomeSection({ id, icon, onOpen, read, isEmpty, placeholder, children }: HomeSectionProps) {
  const { t } = useTranslation();
  const { data, isError, isFetching, isPending, refetch } = read;
  const canShowCards = useTurn(data !== undefined);
  // After "Try again", the placeholder replaces the error.
  const isLoading = data === undefined ? isPending || isFetching : !canShowCards;
  return (
    <View style={styles.section} testID={`home-${id}`}>
      <SectionHeading icon={icon} onOpen={onOpen} title={t(`homeSections.${id}.title`)} />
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
 * Without `onOpen` the heading is plain text with no chevron, and can't be pressed.
 */
function SectionHeading({ icon: Icon, title, onOpen }: { icon: AppIcon; title: string; onOpen?: () => void }) {
  const { colors } = useAppTheme();
  const content = (
    <>
      <Icon color={colors.foreground} size={19} />
      <AppText accessibilityRole="header" maxFontSizeMultiplier={1.8} style={styles.title} variant="title">
        {title}
      </AppText>
      {onOpen && <ChevronRightIcon color={colors.muted} size={18} />}
    </>
  );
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
 * The title's line is 24 high, so at the normal font size the area to press is 44 high.
 */
const HEADING_HIT_SLOP = { bottom: 8, top: 12 };

/**
 * `alignSelf` keeps the heading as wide as its content, so the space beside it doesn't react to a
 * press. `flexShrink` lets a long title wrap and leaves room for the chevron.
 */
const styles = StyleSheet.create({
  section: { gap: spacing.sm },
  inset: { marginHorizontal: spacing.md },
  // Without a margin at the end, because the cards reach the window's edge too.
  placeholder: { marginLeft: spacing.md },
  heading: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', gap: spacing.xs },
  title: { flexShrink: 1, fontSize: 19, letterSpacing: -0.25, lineHeight: 24 },
  pressed: { opacity: 0.64 },
});
