import { StyleSheet, View } from 'react-native';
import { CompactTitle } from '@/features/cards/detail/CompactTitle';
import { CompactPart, ExpandedPart } from '@/features/cards/detail/headerParts';
import type { CollapsibleDetailHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { COMPACT_COVER_SIZE, NAV_GAP, getCompactLeadingSlotWidth } from '@/ui/header/detailTopNav';
import { DetailTopNavBar } from '@/ui/header/DetailTopNavBar';
import { HeaderMoreButton } from '@/ui/header/HeaderMoreButton';
import { spacing } from '@/ui/theme';
import { ListNavButton, type ListNavAction } from './ListNavButton';

export type ListNavActions = {
  /** Buttons while the header is folded, while it is open, and always. */
  compactActions?: readonly ListNavAction[];
  expandedActions?: readonly ListNavAction[];
  persistentActions?: readonly ListNavAction[];
  moreActionGroups?: readonly (readonly ActionSheetAction[])[];
};

type ListNavBarProps = ListNavActions & {
  header: CollapsibleDetailHeader;
  title: string;
  summary: string;
  mutedText: string;
};

export function ListNavBar({
  header,
  title,
  summary,
  mutedText,
  compactActions = [],
  expandedActions = [],
  persistentActions = [],
  moreActionGroups = [],
}: ListNavBarProps) {
  return (
    <DetailTopNavBar leadingInset={getCompactLeadingSlotWidth(COMPACT_COVER_SIZE)}>
      <CompactTitle header={header} subtitle={summary} subtitleColor={mutedText} title={title} />
      <View style={[styles.actions, styles.end]}>
        <View style={styles.changing}>
          <CompactPart header={header} style={styles.actions}>
            {renderActions(compactActions)}
          </CompactPart>
          <ExpandedPart header={header} style={[styles.actions, styles.expanded]}>
            {renderActions(expandedActions)}
          </ExpandedPart>
        </View>
        {renderActions(persistentActions)}
        <HeaderMoreButton groups={moreActionGroups} />
      </View>
    </DetailTopNavBar>
  );
}

const renderActions = (actions: readonly ListNavAction[]) =>
  actions.map((action) => <ListNavButton {...action} key={action.label} />);

const styles = StyleSheet.create({
  actions: { alignItems: 'center', flexDirection: 'row', flexShrink: 0, gap: NAV_GAP },
  changing: { flexShrink: 0 },
  end: { marginLeft: spacing.xs },
  expanded: { position: 'absolute', right: 0 },
});
