import { useNavigation, useRouter } from 'expo-router';
import { getAccountScope } from '@/core/accountChanges';
import { apiClient } from '@/core/client/apiClient';
import { isAnswerLost } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys, readAgain } from '@/core/client/queryKeys';
import type { ImportResult } from '@/core/client/records/imports';
import { RefusalError } from '@/core/client/refusal';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation } from '@/navigation/contentNavigation';
import type { AppHref } from '@/navigation/routes';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';

/** Imports one link at a time, says how it went, and opens what was imported. */
export function useLinkImport() {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const openImported = useOpenImported();
  const { act, running } = useAct();

  const importLink = (url: string, isPrivate: boolean) => {
    const send = async () => {
      const account = getAccountScope();
      const result = await requestImport(url, isPrivate);
      await account.wait(refreshLibrary());
      alert({ title: t('import.successTitle'), description: describeResult(result) });
      openImported(result);
    };
    act('import', send, { title: t('import.failedTitle'), reason: t('import.failed') });
  };
  return { isImporting: running.length > 0, importLink };
}

async function requestImport(url: string, isPrivate: boolean): Promise<ImportResult> {
  const body = { url, extraInfo: { private: isPrivate } };
  try {
    return (await apiClient.POST('/api/podcasts/import', { body })).data;
  } catch (error) {
    if (isAnswerLost(error)) void refreshLibrary(); // it may hold the podcast now
    if (!(error instanceof RefusalError)) throw error;
    throw new Error(textOf('import.errors', error.code ?? 'unknown') ?? error.text ?? '');
  }
}

async function refreshLibrary(): Promise<void> {
  const { podcastsInf, episodesInf, episodesInbox, episodesFollowed } = queryKeys;
  await readAgain(queryClient, podcastsInf, episodesInf, episodesInbox, episodesFollowed);
}

const describeResult = ({ title, notices }: ImportResult): string =>
  [title, ...notices.map(({ code, message }) => textOf('import.notices', code) ?? message)].join('\n\n');

/** Puts the imported page in the place of this one. If the listener has gone on to another page, that one stays. */
function useOpenImported() {
  const router = useRouter();
  const navigation = useNavigation();
  const { returnToContent } = useContentNavigation();
  return ({ type, seq }: ImportResult) => {
    if (!navigation.isFocused()) return;
    const page: AppHref = type === 'episode' ? `/episodes/${seq}` : `/podcasts/${seq}`;
    if (!returnToContent(page)) router.replace(page);
  };
}
