import { useState } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { useKeyboardShortcuts } from '@/ui/keyboard/KeyboardShortcutsProvider';
import { AfterFirstScreen } from '@/ui/rendering/AfterFirstScreen';
import { KeyboardShortcutsHelpSheet } from './KeyboardShortcutsHelpSheet';

/** Shift and "?" lists the keys, on every screen. */
export function KeyboardShortcutsHelp() {
  const { t } = useTranslation();
  const [visible, setVisible] = useState(false);
  useKeyboardShortcuts([
    {
      id: 'app.help',
      input: '/',
      modifiers: ['shift'],
      title: t('keyboard.showHelp'),
      onPress: () => setVisible(true),
    },
  ]);
  return (
    <AfterFirstScreen>
      <KeyboardShortcutsHelpSheet onClose={() => setVisible(false)} visible={visible} />
    </AfterFirstScreen>
  );
}
