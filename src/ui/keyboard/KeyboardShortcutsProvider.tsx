import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { createKeyboardHost, isTextFieldFocused } from '@/platform/keyboardHost';
import { KeyboardHostChannel, KeyboardShortcutRegistry, type KeyboardShortcut } from './keyboardShortcutRegistry';

const RegistryContext = createContext<KeyboardShortcutRegistry | null>(null);

export function KeyboardShortcutsProvider({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  const [channel] = useState(() => new KeyboardHostChannel());
  const [registry] = useState(() => new KeyboardShortcutRegistry(channel.send, isTextFieldFocused));
  const close = t('common.close');
  const group = t('keyboard.group');

  useEffect(() => registry.setTitles({ close, group }), [registry, close, group]);

  useEffect(() => {
    const host = createKeyboardHost((id) => registry.handle(id));
    channel.attach(host);
    return () => {
      channel.detach(host);
      host.remove();
    };
  }, [channel, registry]);

  return <RegistryContext.Provider value={registry}>{children}</RegistryContext.Provider>;
}

/** Offers hardware-keyboard shortcuts while the component is on screen and `enabled`. */
export function useKeyboardShortcuts(shortcuts: readonly KeyboardShortcut[], enabled = true) {
  const registry = useContext(RegistryContext);
  const [owner] = useState(() => ({}));
  // After every render, so that each `onPress` is the current one.
  useEffect(() => {
    if (enabled) registry?.set(owner, shortcuts);
    else registry?.delete(owner);
  });
  useEffect(() => () => registry?.delete(owner), [registry, owner]);
}

/** Calls `handler` on Escape while `enabled`. If several components wait for the key, the newest gets it. */
export function useEscapeHandler(handler: () => void, enabled = true) {
  const registry = useContext(RegistryContext);
  const [owner] = useState(() => ({}));
  useEffect(() => {
    if (enabled) registry?.setEscape(owner, handler);
    else registry?.deleteEscape(owner);
  });
  useEffect(() => () => registry?.deleteEscape(owner), [registry, owner]);
}
