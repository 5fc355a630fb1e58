import { useEffect, useState } from 'react';
import { reorderItems } from 'react-native-reorderable-list';
import { answerWithin } from '@/core/answerWithin';
import { systemClock } from '@/core/clock';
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
  const { homeSections, readHomeSections, refreshSettings, setHomeSections, synced } = useSettings();
  const isLocked = useAuth().user === null || !synced;
  const [own, setOwn] = useState<{ sections: HomeSection[]; hasChanges: boolean } | null>(null);
  const { hasChanges, sections } = own ?? { hasChanges: false, sections: homeSections };

  useEffect(() => {
    refreshSettings();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the editor opens
  }, []);

  const edit = (change: (shown: HomeSection[]) => HomeSection[]) => {
    if (isLocked || isSaving) return;
    setOwn((shown) => ({ hasChanges: true, sections: change(shown?.sections ?? homeSections) }));
  };
  const actions = useSameFunctions({
    /** While a finger is on the list, its rows stay where they are, even if other settings arrive. */
    hold: () => {
      if (!isLocked) setOwn((shown) => shown ?? { hasChanges: false, sections: homeSections });
    },
    letGo: () => setOwn((shown) => (shown?.hasChanges ? shown : null)),
    move: (from: number, to: number) => edit((shown) => reorderItems(shown, from, to)),
    toggle: (id: HomeSection['id'], enabled: boolean) =>
      edit((shown) => shown.map((section) => (section.id === id ? { id, enabled } : section))),
  });

  const readNewest = () => answerWithin(systemClock, READ_LIMIT_MS, readHomeSections).catch(() => homeSections);
  const save = () =>
    act(
      'save',
      async () => {
        await setHomeSections(hasChanges ? sections : await readNewest());
        setOwn(null);
        onSaved();
      },
      { reason: t('common.serviceUnreachable') },
    );

  return { ...actions, hasChanges, isLocked, isSaving, save, sections };
}

/** "Save" without a change waits so long for the order that another device may have chosen. */
const READ_LIMIT_MS = 2000;
