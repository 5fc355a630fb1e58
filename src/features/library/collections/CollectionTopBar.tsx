import { StyleSheet, View } from 'react-native';
import ListPlusIcon from 'lucide-react-native/icons/list-plus';
import ShareIcon from 'lucide-react-native/icons/share';
import { buildCollectionShareUrl, useShareText } from '@/core/links/shareLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import { CompactTitle } from '@/features/cards/detail/CompactTitle';
import { CompactPart } from '@/features/cards/detail/headerParts';
import type { CollapsibleDetailHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import { useTranslation } from '@/locales/useTranslation';
import { COMPACT_COVER_SIZE, NAV_GAP, getCompactLeadingSlotWidth } from '@/ui/header/detailTopNav';
import { DetailTopNavBar } from '@/ui/header/DetailTopNavBar';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { ListNavButton } from '../lists/detail/ListNavButton';
import type { useAddCollection } from './useAddCollection';

type CollectionTopBarProps = {
  header: CollapsibleDetailHeader;
  name: string;
  facts: string;
  mutedText: string;
  queue: ReturnType<typeof useAddCollection>;
  seq: number;
};

/** The folded header has the name and the main action here. Sharing is always possible. */
export function CollectionTopBar({ header, name, facts, mutedText, queue, seq }: CollectionTopBarProps) {
  const { t } = useTranslation();
  const { act } = useAct();
  const shareText = useShareText();
  const share = (page: PressedPage) => shareText({ message: buildCollectionShareUrl(runtimeConfig.apiUrl, seq) }, page);
  return (
    <DetailTopNavBar leadingInset={getCompactLeadingSlotWidth(COMPACT_COVER_SIZE)}>
      <CompactTitle header={header} subtitle={facts} subtitleColor={mutedText} title={name} />
      <View style={styles.actions}>
        <CompactPart header={header} style={styles.add}>
          <ListNavButton emphasis icon={ListPlusIcon} label={queue.label} loading={queue.isBusy} onPress={queue.add} />
        </CompactPart>
        <ListNavButton icon={ShareIcon} label={t('common.share')} onPress={() => act('share', share)} />
      </View>
    </DetailTopNavBar>
  );
}

const styles = StyleSheet.create({
  actions: { alignItems: 'center', flexDirection: 'row', flexShrink: 0, gap: NAV_GAP, marginLeft: spacing.xs },
  add: { flexShrink: 0 },
});
