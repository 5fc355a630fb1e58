import { useTranslation } from 'react-i18next';
import { apiClient } from '@/core/client/apiClient';
import { runInSlices } from '@/core/slices';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useToast } from '@/ui/toast/ToastProvider';
import { discardLocalFile, pickLocalFile, readLocalFileText, type PickedFile } from '../localFiles';
import { OPML_MAX_FILE_SIZE, OpmlParseError, parseOpml } from './parseOpml';
import type { OpmlAction, OpmlRunner } from './useOpmlRunner';

type ImportFile = (file: PickedFile, ...context: Parameters<OpmlAction>) => Promise<void>;

/** Lets the listener pick a file, reads its feeds, and starts their import. */
export function useChooseOpmlFile({ run }: OpmlRunner): () => void {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const toast = useToast();

  const importFile: ImportFile = async ({ copy, size, uri }, apply, isSameAccount) => {
    if (size > OPML_MAX_FILE_SIZE) {
      alert({ title: t('opmlImport.fileErrors.tooLarge') });
      return;
    }
    await copy();
    const { entries, duplicateCount } = await runInSlices(parseOpml(await readLocalFileText(uri)));
    if (!isSameAccount()) return;
    await apply(apiClient.POST('/api/podcasts/import/opml', { body: { entries } }));
    if (duplicateCount > 0) toast(t('opmlImport.duplicatesRemoved', { count: duplicateCount }));
  };

  const chooseFile: OpmlAction = async (...context) => {
    const file = await pickLocalFile(['*/*']);
    if (!file) return;
    try {
      await importFile(file, ...context);
    } catch (error) {
      if (!(error instanceof OpmlParseError)) throw error;
      alert({ title: t(`opmlImport.fileErrors.${error.code}`) });
    } finally {
      discardLocalFile(file.uri);
    }
  };
  return () => void run('file', chooseFile);
}
