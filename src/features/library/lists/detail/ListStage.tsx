import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { UserList } from '@/core/client/records/lists';
import { HeaderWords } from '@/features/cards/detail/headerParts';
import { TextWithMoreHint } from '@/features/cards/detail/TextWithMoreHint';
import type { CollapsibleDetailHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import type { MeasuredBox } from '@/features/cards/detail/useMeasuredHeight';
import { ListCovers } from '@/features/cards/lists/ListCovers';
import { ListIconBadgeSkeleton } from '@/features/cards/lists/ListIconBadge';
import { ListTypeIcon } from '@/features/cards/lists/listKinds';
import type { ListHeaderTint } from '@/features/cards/tint/listHeaderTint';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { PageHeading } from '@/ui/PageHeading';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ListActionRowSkeleton } from './ListActionRow';
import {
  LIST_ACTION_GAP,
  LIST_DESCRIPTION_GAP,
  LIST_DESCRIPTION_LINE_HEIGHT,
  LIST_TILE_SIZE,
  LIST_TITLE_LINE_HEIGHT,
} from './listHeaderLayout';

type ListStageProps = {
  list: UserList;
  overline: string;
  /** The list is shown to others: its owner's marks stay away. */
  isPublicPage: boolean;
  description: string;
  onShowDescription: () => void;
  actionRow: ReactNode;
  tint: ListHeaderTint;
  header: Pick<CollapsibleDetailHeader, 'actionControlStyle' | 'descriptionStyle'>;
  box: MeasuredBox;
};

/** What a list's header says while it is open. The badge is drawn over the place that it leaves free. */
export function ListStage(props: ListStageProps) {
  const { list, overline, isPublicPage, description, onShowDescription, actionRow, tint, header, box } = props;
  return (
    <View {...box} pointerEvents="box-none">
      <HeaderWords style={styles.identity}>
        <View style={styles.tile} />
        <View style={styles.names}>
          <View style={styles.overline}>
            <View style={styles.kind}>
              <ListTypeIcon color={tint.mutedText} size={12} type={list.Type} />
              <AppText
                fits={1}
                maxFontSizeMultiplier={1.4}
                style={[styles.overlineText, { color: tint.mutedText }]}
                variant="caption"
              >
                {overline}
              </AppText>
            </View>
            <ListCovers borderColor={tint.washTop} covers={list.Covers} size="header" />
            {!isPublicPage && list.Shared !== null && <SharedPill color={tint.pillBackground} />}
          </View>
          <PageHeading maxFontSizeMultiplier={1.5} numberOfLines={2} style={styles.name} variant="title">
            {list.Name}
          </PageHeading>
        </View>
      </HeaderWords>
      {description !== '' && (
        <Animated.View style={[styles.description, header.descriptionStyle]}>
          <Description color={tint.mutedText} onPress={onShowDescription} text={description} />
        </Animated.View>
      )}
      {actionRow != null && (
        <Animated.View pointerEvents="box-none" style={[styles.actions, header.actionControlStyle]}>
          {actionRow}
        </Animated.View>
      )}
    </View>
  );
}

/** Of a list without a description. */
export function ListStageSkeleton({ isPublicPage }: Pick<ListStageProps, 'isPublicPage'>) {
  return (
    <>
      <View style={styles.identity}>
        <ListIconBadgeSkeleton size="detail" />
        <View style={styles.names}>
          <View style={styles.overline}>
            <SkeletonTextLine
              maxFontSizeMultiplier={1.4}
              style={styles.overlineText}
              variant="caption"
              width={isPublicPage ? 130 : 72}
            />
            <Skeleton style={styles.coversPlaceholder} />
          </View>
          <SkeletonTextLine maxFontSizeMultiplier={1.5} style={styles.name} variant="title" width="72%" />
        </View>
      </View>
      {!isPublicPage && (
        <View style={styles.actions}>
          <ListActionRowSkeleton />
        </View>
      )}
    </>
  );
}

function SharedPill({ color }: { color: string }) {
  const { t } = useTranslation();
  return (
    <View style={[styles.pill, { backgroundColor: color }]}>
      <AppText maxFontSizeMultiplier={1.3} fits={1} style={styles.pillText} variant="caption">
        {t('lists.sharedBadge')}
      </AppText>
    </View>
  );
}

function Description({ color, onPress, text }: { color: string; onPress: () => void; text: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={t('lists.showDescription')}
      hitSlop={10}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <TextWithMoreHint
        maxFontSizeMultiplier={1.45}
        moreLabel={t('lists.descriptionMore')}
        moreStyle={[styles.more, { color: colors.foreground }]}
        numberOfLines={2}
        style={[styles.descriptionText, { color }]}
        testID="list-description"
        text={text}
      />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  identity: { flexDirection: 'row', gap: spacing.sm },
  tile: { height: LIST_TILE_SIZE, width: LIST_TILE_SIZE },
  names: {
    flex: 1,
    gap: 5,
    justifyContent: 'center',
    minHeight: LIST_TILE_SIZE,
    minWidth: 0,
  },
  overline: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  kind: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: spacing.xxs },
  overlineText: { flexShrink: 1, fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 16 },
  coversPlaceholder: { borderRadius: 5, height: 18, width: 44 },
  pill: { borderRadius: radii.pill, paddingHorizontal: 7, paddingVertical: 1.5 },
  pillText: { fontFamily: typography.semibold, fontSize: 10.5, lineHeight: 14 },
  name: { letterSpacing: -0.35, lineHeight: LIST_TITLE_LINE_HEIGHT },
  description: { marginTop: LIST_DESCRIPTION_GAP },
  descriptionText: { fontFamily: typography.body, fontSize: 12.5, lineHeight: LIST_DESCRIPTION_LINE_HEIGHT },
  more: { fontFamily: typography.semibold },
  pressed: { opacity: 0.64 },
  actions: { marginTop: LIST_ACTION_GAP, transformOrigin: 'left center' },
});
