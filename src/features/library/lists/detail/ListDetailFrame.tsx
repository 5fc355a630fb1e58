import { useMemo, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BlurTargetView } from 'expo-blur';
import { useTranslation } from 'react-i18next';
import Animated, { useAnimatedStyle, useDerivedValue } from 'react-native-reanimated';
import type { UserList } from '@/core/client/records/lists';
import { along } from '@/features/cards/detail/collapse';
import { CollapsibleHeader } from '@/features/cards/detail/CollapsibleHeader';
import { CollapsibleHeaderBackdrop } from '@/features/cards/detail/CollapsibleHeaderBackdrop';
import { CollapsibleHeaderGlass } from '@/features/cards/detail/CollapsibleHeaderGlass';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import {
  useCollapsibleDetailHeader,
  type CollapsibleDetailHeader,
} from '@/features/cards/detail/useCollapsibleDetailHeader';
import { useMeasuredHeight } from '@/features/cards/detail/useMeasuredHeight';
import { createListHeaderTint } from '@/features/cards/tint/listHeaderTint';
import { ListIconBadge } from '@/features/lists/ListIconBadge';
import { getListSummary } from '@/features/lists/listKinds';
import { AppText } from '@/ui/AppText';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { MoreActions } from '@/ui/controls/MoreActions';
import { EllipsisIcon } from '@/ui/drawing/DotIcons';
import { getCompactLeadingSlotWidth, NAV_GAP } from '@/ui/header/detailTopNav';
import { DetailTopNavBar } from '@/ui/header/DetailTopNavBar';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import {
  estimateListStageHeight,
  getListHeaderLayout,
  LIST_COMPACT_HEADER_OFFSET,
  LIST_EXPANDED_TILE_OFFSET,
  LIST_TILE_SIZE,
} from './listHeaderLayout';
import { ListNavButton, type ListNavAction } from './ListNavButton';
import { ListStage } from './ListStage';

const COMPACT_TILE_SIZE = 28;
const ESTIMATED_TOOLBAR_HEIGHT = 8 + 46;
/** Over so many points before it comes to rest, the toolbar turns to glass. */
const PIN_FADE = 12;

/** What the page's `PagedList` needs to move with the header. */
export type ListPageFrame = {
  topInset: number;
  onScrollOffset: (offset: number) => void;
  snapToOffsets: number[];
  snapToEnd: false;
  /** A short list can be scrolled, too, until its header is folded. */
  contentContainerStyle: { minHeight: number };
};

type ListDetailFrameProps = {
  list: UserList;
  /** The page on which others see a shared list: without marks and actions of its owner. */
  shared?: boolean;
  /** Under the list's name. */
  actionRow?: ReactNode;
  /** Search and order; it stops below the top bar. */
  toolbar?: ReactNode;
  /** Buttons of the top bar while the header is folded, while it is open, and always. */
  compactActions?: readonly ListNavAction[];
  expandedActions?: readonly ListNavAction[];
  persistentActions?: readonly ListNavAction[];
  moreActionGroups?: readonly (readonly ActionSheetAction[])[];
  children: (frame: ListPageFrame) => ReactNode;
};

/** The page of one list: a header in the colours of its kind that folds into the top bar as the items scroll. */
export function ListDetailFrame({ list, shared = false, actionRow, toolbar, children, ...nav }: ListDetailFrameProps) {
  const { t } = useTranslation();
  const { colors, isDark } = useAppTheme();
  const tint = useMemo(() => createListHeaderTint(list.Type, isDark), [isDark, list.Type]);
  const { height: windowHeight } = useWindowDimensions();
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
    compactCoverSize: COMPACT_TILE_SIZE,
    compactHeaderOffset: LIST_COMPACT_HEADER_OFFSET,
    coverSize: LIST_TILE_SIZE,
    expandedActionOffset: LIST_EXPANDED_TILE_OFFSET + stage.height,
    expandedCoverOffset: LIST_EXPANDED_TILE_OFFSET,
    expandedHeaderOffset: headerOffset,
  });
  const { compact, expandedCoverTop, expandedHeaderHeight, scrollY, sideInsets } = header;
  const hasToolbar = toolbar != null;
  const glassVisibility = useDerivedValue(() =>
    hasToolbar ? along(scrollY.get(), 1, 0, collapseDistance - PIN_FADE, collapseDistance) : 1,
  );
  const summary = getListSummary(t, list.Type, list.Count);
  const overline = shared ? `${t('lists.sharedOverline')} · ${summary}` : summary;

  return (
    <View style={[styles.page, { backgroundColor: colors.background }]} testID="list-detail">
      <BlurTargetView ref={blurTarget} style={styles.page}>
        {children({
          contentContainerStyle: { minHeight: windowHeight + collapseDistance },
          onScrollOffset: header.applyScrollOffset,
          snapToEnd: false,
          snapToOffsets: snapOffsets,
          topInset: expandedHeaderHeight + (hasToolbar ? toolbarHeight : 0),
        })}
      </BlurTargetView>
      {hasToolbar && (
        <PinnedToolbar
          collapseDistance={collapseDistance}
          glass={<CollapsibleHeaderGlass blurTarget={blurTarget} listKind={list.Type} tone="list" />}
          header={header}
          onHeight={setToolbarHeight}
        >
          {toolbar}
        </PinnedToolbar>
      )}
      <CollapsibleHeader style={header.headerStyle} testID="list-header">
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
          <Animated.View
            aria-hidden={compact}
            style={[
              styles.stage,
              { pointerEvents: compact ? 'none' : 'box-none', top: expandedCoverTop },
              header.expandedCopyStyle,
            ]}
          >
            <ListStage
              actionRow={actionRow}
              description={description}
              header={header}
              isPublicPage={shared}
              list={list}
              onLayout={stage.measure}
              onShowDescription={() => setDescriptionOpen(true)}
              overline={overline}
              tint={tint}
            />
          </Animated.View>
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

type PinnedToolbarProps = {
  header: CollapsibleDetailHeader;
  collapseDistance: number;
  glass: ReactNode;
  onHeight: (height: number) => void;
  children: ReactNode;
};

/** Rides up under the header, and stops below the top bar. From there its glass covers the bar too, without a seam. */
function PinnedToolbar({ header, collapseDistance, glass, onHeight, children }: PinnedToolbarProps) {
  const { colors } = useAppTheme();
  const { compactHeaderHeight, expandedHeaderHeight, scrollY, sideInsets } = header;
  const placeStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: expandedHeaderHeight - Math.min(scrollY.get(), collapseDistance) }],
  }));
  const glassStyle = useAnimatedStyle(() => ({
    opacity: along(scrollY.get(), 0, 1, collapseDistance - PIN_FADE, collapseDistance),
  }));
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
      style={[styles.toolbar, placeStyle]}
      testID="list-toolbar"
    >
      <Animated.View style={[styles.toolbarGlass, { top: -compactHeaderHeight }, glassStyle]}>{glass}</Animated.View>
      <View style={{ paddingLeft: sideInsets.left + spacing.md, paddingRight: sideInsets.right + spacing.md }}>
        {children}
      </View>
      <View style={[styles.border, { backgroundColor: colors.border }]} />
    </Animated.View>
  );
}

type ListNavBarProps = Pick<
  ListDetailFrameProps,
  'compactActions' | 'expandedActions' | 'persistentActions' | 'moreActionGroups'
> & { header: CollapsibleDetailHeader; title: string; summary: string; mutedText: string };

function ListNavBar(props: ListNavBarProps) {
  const { compactActions = [], expandedActions = [], persistentActions = [], moreActionGroups = [] } = props;
  const { header, title, summary, mutedText } = props;
  const { t } = useTranslation();
  const { compact } = header;
  const renderActions = (actions: readonly ListNavAction[]) =>
    actions.map((action) => <ListNavButton {...action} key={action.label} />);
  return (
    <DetailTopNavBar leadingInset={getCompactLeadingSlotWidth(COMPACT_TILE_SIZE)}>
      <Animated.View aria-hidden={!compact} style={[styles.identity, header.compactTitleStyle]}>
        <AppText maxFontSizeMultiplier={1.25} numberOfLines={1} style={styles.compactName}>
          {title}
        </AppText>
        <AppText
          maxFontSizeMultiplier={1.15}
          numberOfLines={1}
          style={[styles.compactSummary, { color: mutedText }]}
          variant="caption"
        >
          {summary}
        </AppText>
      </Animated.View>
      <View style={styles.actions}>
        <View style={styles.changing}>
          <Animated.View
            aria-hidden={!compact}
            style={[styles.actions, { pointerEvents: compact ? 'auto' : 'none' }, header.compactTitleStyle]}
          >
            {renderActions(compactActions)}
          </Animated.View>
          <Animated.View
            aria-hidden={compact}
            style={[
              styles.actions,
              styles.expandedActions,
              { pointerEvents: compact ? 'none' : 'auto' },
              header.expandedCopyStyle,
            ]}
          >
            {renderActions(expandedActions)}
          </Animated.View>
        </View>
        {renderActions(persistentActions)}
        <MoreActions
          groups={moreActionGroups}
          renderTrigger={(open) => (
            <ListNavButton icon={EllipsisIcon} label={t('common.moreActions')} onPress={open} testID="list-more" />
          )}
        />
      </View>
    </DetailTopNavBar>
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
  toolbar: { left: 0, paddingTop: 8, position: 'absolute', right: 0, top: 0, zIndex: 450 },
  toolbarGlass: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
  identity: { flex: 1, minWidth: 0, paddingRight: 8, pointerEvents: 'none' },
  compactName: { fontFamily: typography.bold, fontSize: 14.5, lineHeight: 18 },
  compactSummary: { fontSize: 11, fontVariant: ['tabular-nums'], lineHeight: 14 },
  actions: { alignItems: 'center', flexDirection: 'row', flexShrink: 0, gap: NAV_GAP },
  changing: { flexShrink: 0 },
  expandedActions: { position: 'absolute', right: 0 },
});
