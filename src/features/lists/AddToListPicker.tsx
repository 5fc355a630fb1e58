import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client/apiClient';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { AddToListRow } from '@/features/cards/lists/AddToListRow';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { SearchField } from '@/ui/controls/SearchField';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { BottomSheetFooter, BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { useBottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { useToast } from '@/ui/toast/ToastProvider';
import {
  filterAddToListTargets,
  getAddToListTargets,
  shouldShowAddToListSearch,
  type AddToListTarget,
} from './addToListTargets';
import { useAddToList, type AddToListItem } from './useAddToList';

type AddToListPickerProps = AddToListItem & {
  /** A list that was made from this sheet. */
  created: AddToListTarget | null;
  onClose: () => void;
  onCreate: () => void;
};

export function AddToListPicker({ created, onClose, onCreate, ...item }: AddToListPickerProps) {
  const { batch, type } = item;
  const { t } = useTranslation();
  const toast = useToast();
  const { visible, dismiss, handleClosed } = useBottomSheetLifecycle(onClose);
  const add = useAddToList(item);
  const { act, running } = useAct<number>({ onlyOne: true });
  const busyId = running[0] ?? null;

  const addTo = (list: AddToListTarget) => {
    const send = async (page: PressedPage) => {
      const told = await add(list);
      if (page.isOver()) {
        dismiss(); // the listener has left the page, or has closed the sheet already
      } else {
        // Busy until the sheet is gone: a second press would add it again.
        await new Promise<void>((resolve) => dismiss(resolve));
        onClose();
      }
      toast(told);
    };
    act(list.Id, send, { title: t('lists.addFailed'), reason: t('common.loadError') });
  };

  return (
    <BottomSheetModal
      maxHeight="72%"
      onClose={dismiss}
      onClosed={handleClosed}
      testID="add-to-list-sheet"
      visible={visible}
    >
      <BottomSheetScaffold
        description={batch && t('collection.saveToListDescription', { count: batch.seqs.length })}
        onClose={dismiss}
        title={t(batch ? 'collection.saveToList' : type === 'Episodes' ? 'lists.addEpisode' : 'lists.addItem')}
      >
        <AddToListBody busyId={busyId} created={created} onAdd={addTo} type={type} />
        <BottomSheetFooter divider>
          <AppButton
            disabled={busyId !== null}
            label={t('lists.createAction')}
            onPress={() => dismiss(onCreate)}
            variant="secondary"
          />
        </BottomSheetFooter>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

type AddToListBodyProps = Pick<AddToListPickerProps, 'created' | 'type'> & {
  busyId: number | null;
  onAdd: (list: AddToListTarget) => void;
};

function AddToListBody({ busyId, created, onAdd, type }: AddToListBodyProps) {
  const { t } = useTranslation();
  const { data, isError, refetch } = api.useQuery('get', '/api/user/lists/all');
  const [query, setQuery] = useState('');
  /** The rows' height without a search: the sheet must not jump as the hits become fewer. */
  const [fullHeight, setFullHeight] = useState(0);
  const targets = useMemo(() => getAddToListTargets(data ?? [], type, created), [created, data, type]);
  const hasSearch = data !== undefined && !isError && shouldShowAddToListSearch(targets.length);
  const wanted = hasSearch ? query.trim() : '';
  const shown = filterAddToListTargets(targets, wanted);

  return (
    <View style={styles.body}>
      {hasSearch && (
        <View style={styles.search}>
          <SearchField
            accessibilityLabel={t('lists.searchLists')}
            onChangeText={setQuery}
            placeholder={t('lists.searchLists')}
            value={query}
          />
        </View>
      )}
      <BottomSheetScrollView
        contentContainerStyle={[styles.rows, wanted !== '' && { minHeight: fullHeight }]}
        keyboardShouldPersistTaps="handled"
        onLayout={({ nativeEvent }) => {
          if (!wanted) setFullHeight(nativeEvent.layout.height);
        }}
      >
        {isError ? (
          <QueryFeedback error onRetry={() => void refetch()} />
        ) : !data ? (
          <LibraryListSkeleton count={3} variant="option" />
        ) : targets.length === 0 ? (
          <QueryFeedback message={t(type === 'Episodes' ? 'lists.noEpisodeLists' : 'lists.noMatchingLists')} />
        ) : (
          shown.length === 0 && <QueryFeedback message={t('lists.noSearchResults', { query: wanted })} />
        )}
        {shown.map((list) => (
          <AddToListRow
            disabled={busyId !== null}
            isBusy={busyId === list.Id}
            key={list.Id}
            list={list}
            onPress={() => onAdd(list)}
            type={type}
          />
        ))}
      </BottomSheetScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flexShrink: 1 },
  search: { paddingBottom: spacing.sm, paddingHorizontal: spacing.md },
  rows: { paddingBottom: spacing.md, paddingHorizontal: spacing.xs },
});
