import { useTranslation } from '@/locales/useTranslation';
import { useKeyboardShortcuts } from '@/ui/keyboard/KeyboardShortcutsProvider';
import { useReaderPage, useReaderState } from '../reader/ReaderContext';

const LINE_STEP = 64;

/** Arrow and page keys scroll, "s" follows what is heard or stops following. They rest while a sheet is open. */
export function useTranscriptKeys(isActive: boolean, pageHeight: number): void {
  const { t } = useTranslation();
  const { reader } = useReaderPage();
  const { isFollowing, isInPlayer, panel } = useReaderState(({ isFollowing, isInPlayer, panel }) => ({
    isFollowing,
    isInPlayer,
    panel,
  }));
  const pageStep = Math.max(LINE_STEP, 0.85 * pageHeight);
  const scrolls = [
    ['up', -LINE_STEP, t('keyboard.scrollUp')],
    ['down', LINE_STEP, t('keyboard.scrollDown')],
    ['pageUp', -pageStep, t('keyboard.pageUp')],
    ['pageDown', pageStep, t('keyboard.pageDown')],
  ] as const;
  const follow = {
    id: 'transcript.follow',
    input: 's',
    title: t('keyboard.followPlayback'),
    onPress: () => reader.setFollowing(!isFollowing),
  };
  useKeyboardShortcuts(
    [
      ...(isInPlayer ? [follow] : []),
      ...scrolls.map(([input, distance, title]) => ({
        id: `transcript.${input}`,
        input,
        title,
        onPress: () => reader.scrollByKeyboard(distance),
      })),
    ],
    isActive && (panel === null || panel === 'menu'),
  );
}
