import { apiClient } from '@/core/client/apiClient';
import { runInSlices } from '@/core/slices';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useToast } from '@/ui/toast/ToastProvider';
import { discardLocalFile, pickLocalFile, readLocalFileText, type PickedFile } from '../localFiles';
import { OPML_MAX_FILE_SIZE, OpmlParseError, parseOpml, type OpmlFile } from './parseOpml';
import type { OpmlAction, OpmlRunner } from './useOpmlRunner';

/** Lets the listener pick a file, reads its feeds, and starts their import. */
export function useChooseOpmlFile({ run }: OpmlRunner): () => void {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const toast = useToast();

  const chooseFile: OpmlAction = async (apply, account) => {
    const file = await pickLocalFile(['*/*']);
    if (!file) return;
    try {
      const { entries, duplicateCount } = await account.wait(readOpmlFile(file));
      await apply(apiClient.POST('/api/podcasts/import/opml', { body: { entries } }));
      if (duplicateCount > 0) toast(t('opmlImport.duplicatesRemoved', { count: duplicateCount }));
    } catch (error) {
      if (!(error instanceof OpmlParseError)) throw error;
      alert({ title: t(`opmlImport.fileErrors.${error.code}`) });
    } finally {
      discardLocalFile(file.uri);
    }
  };
  return () => run('file', chooseFile);
}

async function readOpmlFile({ copy, size, uri }: PickedFile): Promise<OpmlFile> {
  if (size > OPML_MAX_FILE_SIZE) throw new OpmlParseError('tooLarge');
  await copy();
  return runInSlices(parseOpml(await readLocalFileText(uri)));
}
