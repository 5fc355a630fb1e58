import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OpmlImport, OpmlImportItem, OpmlItemUpdate } from '@/core/client/records/imports';
import { useTranslation } from '@/locales/useTranslation';
import { useIsLowWindow } from '@/ui/layout/useIsLowWindow';
import { PagedList } from '@/ui/lists/PagedList';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { spacing } from '@/ui/theme';
import type { ImportTabFrame } from '../importTabFrame';
import { refreshOpmlImport } from './activeOpmlImport';
import { OpmlBulkActions } from './OpmlBulkActions';
import { getOpmlChoices } from './opmlChoices';
import { isOpmlImportTerminal, matchesOpmlResultFilter, type OpmlResultFilter } from './opmlImport';
import { OpmlItemRow } from './OpmlItemRow';
import { OpmlItemSettingsSheet } from './OpmlItemSettingsSheet';
import { OpmlReviewButtons } from './OpmlReviewButtons';
import { OpmlReviewFooter } from './OpmlReviewFooter';
import { OpmlStatusCard } from './OpmlStatusCard';
import type { useOpmlDrafts } from './useOpmlDrafts';
import { useOpmlJobActions } from './useOpmlJobActions';
import type { OpmlRunner } from './useOpmlRunner';

type OpmlReviewProps = {
  frame: ImportTabFrame;
  job: OpmlImport;
  drafts: ReturnType<typeof useOpmlDrafts>;
  runner: OpmlRunner;
};

/** An import with its feeds: they are chosen before it starts, and show their result afterwards. */
export function OpmlReview({ frame, job, drafts, runner }: OpmlReviewProps) {
  const actions = useOpmlJobActions(job, runner, drafts);
  const choices = useMemo(() => getOpmlChoices(job, drafts.drafts), [job, drafts.drafts]);
  const [filter, setFilter] = useResultFilter(job.id);
  const [openItemId, setOpenItemId] = useState<OpmlImportItem['id'] | null>(null);
  const [isBulkOpen, setBulkOpen] = useState(false);
  const { items, isEditable } = choices;
  const hasEnded = isOpmlImportTerminal(job.status);
  const listed = useMemo(
    () => (hasEnded ? items.filter((item) => matchesOpmlResultFilter(item, filter)) : items),
    [filter, hasEnded, items],
  );
  const openItem = items.find(({ id }) => id === openItemId) ?? null;
  const canRetryItem = job.status === 'Ready' && openItem?.status === 'Invalid';

  const { edit, openSettings } = useSameFunctions({
    edit: (edits: readonly OpmlItemUpdate[]) => drafts.edit(job.id, edits),
    openSettings: setOpenItemId,
  });
  const { busyKey } = runner;
  const buttons = { actions, busyKey, choices, job };
  // In a low window, a footer would hide the feeds: the buttons scroll with them.
  const isLow = useIsLowWindow();
  const renderItem = useCallback(
    ({ item }: { item: OpmlImportItem }) => (
      <OpmlItemRow
        editable={isEditable}
        item={item}
        onEdit={edit}
        onOpenSettings={openSettings}
        retrying={busyKey === `item:${item.id}`}
      />
    ),
    [busyKey, edit, isEditable, openSettings],
  );
  return (
    <View style={styles.fill} testID="opml-import-preview">
      <View style={styles.fill}>
        <PagedList
          contentContainerStyle={!isLow && styles.aboveFooter}
          empty={<NoFeeds />}
          getKey={getItemId}
          header={
            <>
              {frame.header}
              <OpmlStatusCard
                filter={filter}
                job={job}
                onEdit={edit}
                onFilter={setFilter}
                onOpenBulk={() => setBulkOpen(true)}
                choices={choices}
              />
              {isLow && <OpmlReviewButtons {...buttons} />}
            </>
          }
          maxWidth={frame.maxWidth}
          pages={loadedPages}
          placeholder={null}
          renderItem={renderItem}
          // Once the import has begun, its progress shows at the top.
          resetKey={isEditable ? 'review' : 'import'}
          rows={listed}
          scrollY={frame.scrollY}
          topInset={frame.topInset}
        />
      </View>
      {!isLow && <OpmlReviewFooter {...buttons} isShown={frame.isShown} />}
      <OpmlBulkActions onClose={() => setBulkOpen(false)} onEdit={edit} choices={choices} visible={isBulkOpen} />
      <OpmlItemSettingsSheet
        editable={isEditable}
        item={openItem}
        onClose={() => setOpenItemId(null)}
        onEdit={edit}
        onRetry={
          canRetryItem
            ? () => {
                setOpenItemId(null);
                actions.retryItem(openItem.id);
              }
            : undefined
        }
      />
    </View>
  );
}

const loadedPages = { isPending: false, isError: false, refetch: refreshOpmlImport };
const getItemId = ({ id }: OpmlImportItem) => id;

/** Another import starts with all feeds. */
function useResultFilter(jobId: OpmlImport['id']) {
  const [chosen, setChosen] = useState<{ jobId: OpmlImport['id']; filter: OpmlResultFilter } | null>(null);
  const choose = (filter: OpmlResultFilter) => setChosen({ filter, jobId });
  return [chosen?.jobId === jobId ? chosen.filter : 'All', choose] as const;
}

function NoFeeds() {
  const { t } = useTranslation();
  return <QueryFeedback title={t('opmlImport.emptyFilter')} />;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  /** The footer below the list keeps clear of the bars. */
  aboveFooter: { paddingBottom: spacing.md },
});
