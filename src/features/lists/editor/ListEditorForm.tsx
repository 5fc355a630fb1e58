import { useState, type ReactNode } from 'react';
import type { UserList } from '@/core/client/records/lists';
import { DEFAULT_LIST_ICON } from '@/features/cards/lists/listIcons';
import { useTranslation } from '@/locales/useTranslation';
import { useRoutedBottomSheet } from '@/navigation/useRoutedBottomSheet';
import { BottomSheetStack } from '@/ui/sheet/BottomSheetStack';
import { spacing } from '@/ui/theme';
import { ListIconGrid } from '../ListIconGrid';
import { ListEditorFields, type ListDraft } from './ListEditorFields';
import { useSaveList, type CreatedList } from './useSaveList';

type ListEditorFormProps = {
  /** The list to be changed; without it a new one is made. */
  id?: number;
  initialList?: Partial<Pick<UserList, 'Description' | 'Icon' | 'Name' | 'Type'>> | null;
  initialType?: UserList['Type'];
  /** Stands in place of the form while there is no list to be changed. */
  placeholder?: ReactNode;
  /** Opened from the sheet that adds to a list: the kind is settled, and closing leads back there. */
  addToList?: { onBack: () => void; onCreated: (list: CreatedList) => void };
};

/** Makes or changes a list, in a sheet of two pages: the form, and the icons. */
export function ListEditorForm({
  id,
  initialList,
  initialType = 'Episodes',
  placeholder,
  addToList,
}: ListEditorFormProps) {
  const { t } = useTranslation();
  const initial: ListDraft = {
    description: initialList?.Description ?? '',
    icon: initialList?.Icon ?? DEFAULT_LIST_ICON,
    name: initialList?.Name ?? '',
    type: initialList?.Type ?? initialType,
  };
  const [changes, setChanges] = useState<Partial<ListDraft>>({});
  const draft = { ...initial, ...changes };
  const [page, setPage] = useState<'form' | 'icons'>('form');
  const change = (fields: Partial<ListDraft>) => setChanges((current) => ({ ...current, ...fields }));
  const hasChanges = (Object.keys(initial) as (keyof ListDraft)[]).some((field) => draft[field] !== initial[field]);
  const sheet = useRoutedBottomSheet({ hasUnsavedChanges: hasChanges, onClose: addToList?.onBack });
  const { discard, isSaving, save } = useSaveList({
    dismiss: sheet.dismiss,
    id,
    initial,
    onCreated: addToList?.onCreated,
  });
  const close = async () => {
    if (await sheet.requestClose()) discard();
  };
  const showForm = () => setPage('form');

  const pages = {
    form: () => ({
      title: t(id === undefined && !placeholder ? 'lists.createTitle' : 'lists.editTitle'),
      content: placeholder ?? (
        <ListEditorFields
          draft={draft}
          hasTypes={id === undefined && !addToList}
          isSaving={isSaving}
          onChange={change}
          onChooseIcon={() => setPage('icons')}
          onSave={() => save(draft)}
        />
      ),
      contentContainerStyle: { paddingBottom: spacing.md, paddingHorizontal: spacing.md },
    }),
    icons: () => ({
      title: t('lists.chooseIcon'),
      content: (
        <ListIconGrid
          onChange={(icon) => {
            change({ icon });
            showForm();
          }}
          surface="card"
          value={draft.icon}
        />
      ),
      contentContainerStyle: { paddingBottom: spacing.md, paddingHorizontal: spacing.md },
    }),
  };

  return (
    <BottomSheetStack
      dismissible={sheet.dismissible}
      maxHeight="92%"
      onBack={showForm}
      onClose={() => void close()}
      onClosed={sheet.handleClosed}
      path={page === 'form' ? ['form'] : ['form', 'icons']}
      renderPage={(key) => pages[key as keyof typeof pages]()}
      testID="list-editor-sheet"
      visible={sheet.visible}
    />
  );
}
