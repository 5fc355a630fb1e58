import { useRouter } from 'expo-router';
import { memo, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useIsAccountLeft } from '@/core/session/useAccountScope';
import { useTranslation } from '@/locales/useTranslation';
import { toAppHref } from '@/navigation/routes';
import { mayLeavePage, SheetPageContext, useIsHeld } from '@/navigation/useLeaveGuard';
import { useRoutedBottomSheet } from '@/navigation/useRoutedBottomSheet';
import { useTurn } from '@/ui/rendering/useTurn';
import { BottomSheetStack, type BottomSheetStackPage } from '@/ui/sheet/BottomSheetStack';
import { YouModalContext, type YouModalPage } from '@/ui/youModal';
import { renderYouModalPage } from './youModalPages';
import { createYouModalStack, type YouModalEntry } from './youModalStack';

/** The sheet that stacks the pages of account and settings. Each of their routes opens it on its own page. */
export function YouModalShell({ initialPage }: { initialPage: YouModalPage }) {
  const { t } = useTranslation();
  const router = useRouter();
  const { visible, dismiss, handleClosed } = useRoutedBottomSheet();
  const [{ controller, store }] = useState(() =>
    createYouModalStack(initialPage, {
      closeSheet: dismiss,
      mayLeavePage,
      replaceRoute: (path) => router.replace(toAppHref(path)),
    }),
  );
  const { archived, entries } = useStore(store);
  const isHeld = useIsHeld(entries.at(-1)!.id);

  const isAccountLeft = useIsAccountLeft();
  useEffect(() => {
    // The pages hold data of the account that opened them.
    if (isAccountLeft) dismiss();
  }, [dismiss, isAccountLeft]);

  const renderPage = (id: string): BottomSheetStackPage => {
    const entry = [...entries, ...archived].find((known) => known.id === id) ?? entries[0]!;
    return { ...renderYouModalPage(entry.page, t), content: <PageContent entry={entry} /> };
  };
  return (
    <YouModalContext value={controller}>
      <BottomSheetStack
        dismissible={!isHeld}
        fullHeight
        onBack={() => void controller.pop()}
        onClose={() => void controller.close()}
        onClosed={handleClosed}
        path={entries.map(({ id }) => id)}
        renderPage={renderPage}
        testID="you-modal-sheet"
        visible={visible}
        wideWidth="medium"
      />
    </YouModalContext>
  );
}

/** Renders again only for another language: a page that is pushed or left must not cost a render of those below it. */
const PageContent = memo(function PageContent({ entry }: { entry: YouModalEntry }) {
  const { t } = useTranslation();
  // The sheet, or the page with its header, starts to move before the content is drawn.
  const isDrawn = useTurn();
  return isDrawn && <SheetPageContext value={entry.id}>{renderYouModalPage(entry.page, t).content}</SheetPageContext>;
});
