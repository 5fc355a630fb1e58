import { createContext, useContext, useMemo, type ReactNode } from 'react';
import { useAppTheme } from '@/ui/ThemeProvider';
import { pickColor } from '../artwork/hashName';
import { assignSpeakerColorIndexes, getOwnColorIndex, SPEAKER_COLORS } from './speakerColors';

const SpeakerColorsContext = createContext<Map<string, number> | null>(null);

/** Gives the speakers of one episode their colours, so that no two share one while there are enough. */
export function SpeakerColorsProvider({ names, children }: { names: readonly string[]; children: ReactNode }) {
  const indexes = useMemo(() => assignSpeakerColorIndexes(names), [names]);
  return <SpeakerColorsContext value={indexes}>{children}</SpeakerColorsContext>;
}

export function useSpeakerBackdropColor(name: string): string {
  const { isDark } = useAppTheme();
  const indexes = useContext(SpeakerColorsContext);
  return pickColor(SPEAKER_COLORS[isDark ? 'dark' : 'light'], indexes?.get(name) ?? getOwnColorIndex(name));
}
