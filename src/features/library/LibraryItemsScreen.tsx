import { useAuth } from '@/core/session/AuthProvider';
import { GlassPage } from '@/features/cards/glass/GlassPage';
import { useTranslation } from '@/locales/useTranslation';
import { LibraryKindList } from './LibraryKindList';
import { LibraryKindToolbar } from './LibraryKindToolbar';
import type { LibraryKind } from './librarySession';
import { SignedOutLibrary } from './SignedOutLibrary';

/** One kind of the library on a page of its own. */
export function LibraryItemsScreen({ kind }: { kind: LibraryKind }) {
  const { t } = useTranslation();
  const { user } = useAuth();
  if (!user) return <SignedOutLibrary kind={kind} />;
  return (
    <GlassPage
      description={t(`library.${kind}Description`)}
      dock={<LibraryKindToolbar kind={kind} />}
      title={t(`library.${kind}`)}
    >
      {(frame) => <LibraryKindList frame={frame} kind={kind} />}
    </GlassPage>
  );
}
