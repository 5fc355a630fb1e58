import { useEffect, useState } from 'react';
import { reorderItems } from 'react-native-reorderable-list';
import { useAuth } from '@/core/session/AuthProvider';
import type { HomeSection } from '@/core/settings/homeSections';
import { useSettings } from '@/core/settings/SettingsProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useLatestCallbacks } from '@/ui/rendering/useLatestCallbacks';
import { useAttempt } from '@/ui/tasks/useAttempt';

export type HomeEditor = ReturnType<typeof useHomeEditor>;

/** Home's sections as the listener arranges them. Home takes them when they are saved. */
export function useHomeEditor({ onSaved }: { onSaved: () => void }) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const { homeSections, reloadSettings, setHomeSections, synced } = useSettings();
  const isLocked = useAuth().user === null || !synced;
  const [edited, setEdited] = useState<HomeSection[] | null>(null);
  const [isSaving, setSaving] = useState(false);
  const sections = edited ?? homeSections;

  useEffect(() => {
    reloadSettings();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the editor opens
  }, []);

  const edit = (change: (shown: HomeSection[]) => HomeSection[]) => {
    if (!isLocked && !isSaving) setEdited((shown) => change(shown ?? homeSections));
  };
  const actions = useLatestCallbacks({
    move: (from: number, to: number) => edit((shown) => reorderItems(shown, from, to)),
    toggle: (id: HomeSection['id'], enabled: boolean) =>
      edit((shown) => shown.map((section) => (section.id === id ? { id, enabled } : section))),
  });

  const save = async () => {
    setSaving(true);
    await attempt(
      async () => {
        await setHomeSections(sections);
        setEdited(null);
        onSaved();
      },
      { fallback: t('common.serviceUnreachable') },
    );
    setSaving(false);
  };

  return { ...actions, hasChanges: edited !== null, isLocked, isSaving, save, sections };
}
