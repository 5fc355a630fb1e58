import { useMemo, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { BlurTargetView } from 'expo-blur';
import Animated, { useDerivedValue } from 'react-native-reanimated';
import type { UserList } from '@/core/client/records/lists';
import { getCollapsingContentStyle } from '@/features/cards/detail/collapse';
import { CollapsibleHeader } from '@/features/cards/detail/CollapsibleHeader';
import { CollapsibleHeaderBackdrop } from '@/features/cards/detail/CollapsibleHeaderBackdrop';
import { CollapsibleHeaderGlass } from '@/features/cards/detail/CollapsibleHeaderGlass';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import { ExpandedPart } from '@/features/cards/detail/headerParts';
import { getHeaderGlassVisibility, PinnedToolbar } from '@/features/cards/detail/PinnedToolbar';
import { useCollapsibleDetailHeader, useNeedsCompactHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import { useMeasuredHeight } from '@/features/cards/detail/useMeasuredHeight';
import { ListIconBadge } from '@/features/cards/lists/ListIconBadge';
import { getListSummary } from '@/features/cards/lists/listKinds';
import { createListHeaderTint } from '@/features/cards/tint/listHeaderTint';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { COMPACT_COVER_SIZE } from '@/ui/header/detailTopNav';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import {
  estimateListStageHeight,
  getListHeaderLayout,
  LIST_COMPACT_HEADER_OFFSET,
  LIST_EXPANDED_TILE_OFFSET,
  LIST_TILE_SIZE,
} from './listHeaderLayout';
import { ListNavBar, type ListNavActions } from './ListNavBar';
import { ListStage } from './ListStage';

const ESTIMATED_TOOLBAR_HEIGHT = 8 + 46;

/** What the page's `PagedList` needs to move with the header. */
export type ListPageFrame = {
  topInset: number;
  onScrollOffset: (offset: number) => void;
  snapToOffsets: number[];
  startOffset: number;
  snapToEnd: false;
  contentContainerStyle: ViewStyle;
};

type ListDetailFrameProps = ListNavActions & {
  list: UserList;
  /** The page on which others see a shared list: without marks and actions of its owner. */
  shared?: boolean;
  /** Under the list's name. */
  actionRow?: ReactNode;
  /** Search and order; it stops below the top bar. */
  toolbar?: ReactNode;
  children: (frame: ListPageFrame) => ReactNode;
};

/** The page of one list: a header in the colours of its kind that folds into the top bar as the items scroll. */
export function ListDetailFrame({ list, shared = false, actionRow, toolbar, children, ...nav }: ListDetailFrameProps) {
  const { t } = useTranslation();
  const { colors, isDark } = useAppTheme();
  const tint = useMemo(() => createListHeaderTint(list.Type, isDark), [isDark, list.Type]);
  const blurTarget = useRef<View>(null);
  const [isDescriptionOpen, setDescriptionOpen] = useState(false);
  const [toolbarHeight, setToolbarHeight] = useState(ESTIMATED_TOOLBAR_HEIGHT);

  const description = list.Description?.trim() ?? '';
  const hasDescription = description !== '';
  const hasActionRow = actionRow != null;
  const stage = useMeasuredHeight(
    [list.Id, list.Type, hasDescription, hasActionRow].join(':'),
    estimateListStageHeight({ hasActionRow, hasDescription }),
  );
  const { collapseDistance, headerOffset, snapOffsets } = getListHeaderLayout(stage.height);
  const header = useCollapsibleDetailHeader({
    collapseDistance,
    compactActionOffset: 0,
    compactCoverSize: COMPACT_COVER_SIZE,
    compactHeaderOffset: LIST_COMPACT_HEADER_OFFSET,
    coverSize: LIST_TILE_SIZE,
    expandedActionOffset: LIST_EXPANDED_TILE_OFFSET + stage.height,
    expandedCoverOffset: LIST_EXPANDED_TILE_OFFSET,
    expandedHeaderOffset: headerOffset,
    startsCompact: useNeedsCompactHeader(),
  });
  const { compact, expandedCoverTop, expandedHeaderHeight, scrollY, sideInsets } = header;
  const hasToolbar = toolbar != null;
  const glassVisibility = useDerivedValue(() =>
    hasToolbar ? getHeaderGlassVisibility(scrollY.get(), collapseDistance) : 1,
  );
  const summary = getListSummary(t, list.Type, list.Count);
  const overline = shared ? `${t('lists.sharedOverline')} · ${summary}` : summary;

  return (
    <View style={[styles.page, { backgroundColor: colors.background }]} testID="list-detail">
      <BlurTargetView ref={blurTarget} style={styles.page}>
        {(header.startOffset === 0 || stage.isMeasured) &&
          children({
            contentContainerStyle: getCollapsingContentStyle(collapseDistance),
            onScrollOffset: header.applyScrollOffset,
            snapToEnd: false,
            snapToOffsets: snapOffsets,
            startOffset: header.startOffset,
            topInset: expandedHeaderHeight + (hasToolbar ? toolbarHeight : 0),
          })}
      </BlurTargetView>
      {hasToolbar && (
        <PinnedToolbar
          glass={<CollapsibleHeaderGlass blurTarget={blurTarget} listKind={list.Type} tone="list" />}
          header={header}
          line="always"
          onHeightChange={setToolbarHeight}
          pinOffset={collapseDistance}
          testID="list-toolbar"
        >
          {toolbar}
        </PinnedToolbar>
      )}
      <CollapsibleHeader header={header} testID="list-header">
        <CollapsibleHeaderBackdrop
          blurTarget={blurTarget}
          compact={compact}
          expandedHeight={expandedHeaderHeight}
          glassVisibility={glassVisibility}
          listKind={list.Type}
          progress={header.headerProgress}
          progressEnd={collapseDistance}
          tone="list"
        />
        {!hasToolbar && (
          <Animated.View style={[styles.border, { backgroundColor: colors.border }, header.compactTitleStyle]} />
        )}
        <View style={[styles.content, sideInsets]}>
          <ExpandedPart header={header} style={[styles.stage, { top: expandedCoverTop }]}>
            <ListStage
              actionRow={actionRow}
              description={description}
              header={header}
              isPublicPage={shared}
              list={list}
              box={stage.box}
              onShowDescription={() => setDescriptionOpen(true)}
              overline={overline}
              tint={tint}
            />
          </ExpandedPart>
          <Animated.View style={[styles.tile, { top: expandedCoverTop }, header.coverStyle]}>
            <ListIconBadge icon={list.Icon} size="detail" type={list.Type} />
          </Animated.View>
          <ListNavBar {...nav} header={header} mutedText={tint.mutedText} summary={summary} title={list.Name} />
        </View>
      </CollapsibleHeader>
      <DetailSheet
        onClose={() => setDescriptionOpen(false)}
        open={isDescriptionOpen}
        overline={overline}
        title={list.Name}
        wideWidth="large"
      >
        <AppText selectable>{description}</AppText>
      </DetailSheet>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  border: {
    bottom: 0,
    height: StyleSheet.hairlineWidth,
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
  },
  content: { bottom: 0, pointerEvents: 'box-none', position: 'absolute', top: 0 },
  stage: { left: spacing.md, position: 'absolute', right: spacing.md },
  tile: { left: spacing.md, pointerEvents: 'none', position: 'absolute' },
});
