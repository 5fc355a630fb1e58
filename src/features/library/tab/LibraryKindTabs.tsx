import { useTranslation } from '@/locales/useTranslation';
import { UnderlinedTabs } from '@/ui/toolbar/UnderlinedTabs';
import { LIBRARY_KINDS, type LibraryKind } from '../librarySession';

type LibraryKindTabsProps = { value: LibraryKind; onChange: (kind: LibraryKind) => void };

export function LibraryKindTabs(props: LibraryKindTabsProps) {
  const { t } = useTranslation();
  const tabs = LIBRARY_KINDS.map((value) => ({ label: t(`library.${value}`), value }));
  return <UnderlinedTabs {...props} tabs={tabs} testID="library-kind" />;
}
