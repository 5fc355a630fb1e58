import { useEffect, useState } from 'react';
import { reorderItems } from 'react-native-reorderable-list';
import { useAuth } from '@/core/session/AuthProvider';
import type { HomeSection } from '@/core/settings/homeSections';
import { useSettings } from '@/core/settings/SettingsProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { useAct } from '@/ui/tasks/useAct';

export type HomeEditor = ReturnType<typeof useHomeEditor>;

/** Home's sections as the listener arranges them. Home takes them when they are saved. */
export function useHomeEditor({ onSaved }: { onSaved: () => void }) {
  const { t } = useTranslation();
  const { act, running } = useAct();
  const isSaving = running.length > 0;
  const { homeSections, reloadSettings, setHomeSections, synced } = useSettings();
  const isLocked = useAuth().user === null || !synced;
  const [edited, setEdited] = useState<HomeSection[] | null>(null);
  const sections = edited ?? homeSections;

  useEffect(() => {
    reloadSettings();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the editor opens
  }, []);

  const edit = (change: (shown: HomeSection[]) => HomeSection[]) => {
    if (!isLocked && !isSaving) setEdited((shown) => change(shown ?? homeSections));
  };
  const actions = useSameFunctions({
    move: (from: number, to: number) => edit((shown) => reorderItems(shown, from, to)),
    toggle: (id: HomeSection['id'], enabled: boolean) =>
      edit((shown) => shown.map((section) => (section.id === id ? { id, enabled } : section))),
  });

  const save = () =>
    act(
      'save',
      async () => {
        await setHomeSections(sections);
        setEdited(null);
        onSaved();
      },
      { reason: t('common.serviceUnreachable') },
    );

  return { ...actions, hasChanges: edited !== null, isLocked, isSaving, save, sections };
}
