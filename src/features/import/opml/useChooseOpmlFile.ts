import { apiClient } from '@/core/client/apiClient';
import { sendOnce } from '@/core/client/lostAnswers';
import { runInSlices } from '@/core/slices';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useToast } from '@/ui/toast/ToastProvider';
import { discardLocalFile, pickLocalFile, readLocalFileText, type PickedFile } from '../localFiles';
import { findActiveImport } from './activeOpmlImport';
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
      await apply(startImport(entries));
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

/** There is one import at a time: if one is there after a lost answer, it is this one. */
const startImport = (entries: OpmlFile['entries']) =>
  sendOnce(() => apiClient.POST('/api/podcasts/import/opml', { body: { entries } }), findActiveImport);

async function readOpmlFile({ copy, size, uri }: PickedFile): Promise<OpmlFile> {
  if (size > OPML_MAX_FILE_SIZE) throw new OpmlParseError('tooLarge');
  await copy();
  return runInSlices(parseOpml(await readLocalFileText(uri)));
}
