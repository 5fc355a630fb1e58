import LanguagesIcon from 'lucide-react-native/icons/languages';
import { useAuth } from '@/core/session/AuthProvider';
import { useSettings } from '@/core/settings/SettingsProvider';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { ExportIconBadge } from '@/ui/rows/ExportCard';
import { useAct } from '@/ui/tasks/useAct';
import { TranslationSheetContent, type TranslationSheetContentProps } from './TranslationSheetContent';

type TranslationSheetProps = Omit<
  TranslationSheetContentProps,
  'onTranslationOnlyChange' | 'translationOnly' | 'translationOnlyDisabled'
> & {
  /** How the reading of the languages stands. Without it, `statuses` are known. */
  read?: { isError: boolean; refetch: () => unknown };
  isOpen: boolean;
  onClose: () => void;
  /** The listener can hide the original text. */
  canHideOriginal: boolean;
};

/** Where the listener chooses the language of an episode's texts. */
export function TranslationSheet({ read, isOpen, onClose, canHideOriginal, ...content }: TranslationSheetProps) {
  const { t } = useTranslation();
  const { act } = useAct();
  const isSignedIn = useAuth().user !== null;
  const { setTranslationOnly, synced, translationOnly } = useSettings();
  const changeTranslationOnly = (isOnly: boolean) =>
    act(null, () => setTranslationOnly(isOnly), { reason: t('common.serviceUnreachable') });
  return (
    <DetailSheet
      leading={<ExportIconBadge icon={LanguagesIcon} size={18} />}
      onClose={onClose}
      open={isOpen}
      title={t('translation.title')}
    >
      {read && !content.statuses ? (
        <QueryFeedback error={read.isError} loading={!read.isError} onRetry={() => void read.refetch()} />
      ) : (
        <TranslationSheetContent
          {...content}
          onTranslationOnlyChange={canHideOriginal ? changeTranslationOnly : undefined}
          translationOnly={translationOnly}
          translationOnlyDisabled={!synced || !isSignedIn}
        />
      )}
    </DetailSheet>
  );
}
