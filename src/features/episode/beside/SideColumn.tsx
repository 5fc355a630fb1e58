import { useIsFocused } from 'expo-router';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRegisterPlayerDock } from '@/navigation/PlayerDockProvider';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { TranscriptContent } from '../pages/EpisodeTranscriptPage';
import type { EpisodeReading } from '../reading/useEpisodeReading';
import type { EpisodeLayoutMode } from '../view/useEpisodeLayoutMode';
import { EpisodeTranscriptPanel } from './EpisodeTranscriptPanel';
import { PlayerDockEmptyState } from './PlayerDockEmptyState';

type SideColumnProps = { layout: EpisodeLayoutMode; reading: EpisodeReading; transcript: TranscriptContent };

/** What stands beside an episode's pages on a wide window: its transcript, or the player. */
export const SideColumn = memo(function SideColumn({ layout, ...text }: SideColumnProps) {
  const { contentWidth, mode, overlayBottom, sideFrame } = layout;
  const { colors } = useAppTheme();
  const isFocused = useIsFocused();
  const hasSwitched = useHasChanged(mode);
  useRegisterPlayerDock(mode === 'video' ? sideFrame : null, isFocused);
  if (!sideFrame) return null;
  return (
    <>
      {mode === 'transcript' ? (
        <EpisodeTranscriptPanel {...text} frame={sideFrame} opensLater={hasSwitched} overlayBottom={overlayBottom} />
      ) : (
        <PlayerDockEmptyState frame={sideFrame} />
      )}
      <View style={[styles.divider, { backgroundColor: colors.border, left: contentWidth }]} />
    </>
  );
});

function useHasChanged(value: string): boolean {
  const [first] = useState(value);
  const [hasChanged, setHasChanged] = useState(false);
  if (value !== first && !hasChanged) setHasChanged(true);
  return hasChanged;
}

const styles = StyleSheet.create({
  divider: { bottom: 0, pointerEvents: 'none', position: 'absolute', top: 0, width: StyleSheet.hairlineWidth },
});
