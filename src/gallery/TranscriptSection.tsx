/*
 * Shows the transcript of a chosen episode inside a phone frame, with buttons that play it or jump
 * to a time. `TranscriptSection` holds the choices and the latest jump request and passes them
 * down. `Transcript` loads in steps: the episode detail gives an id and states, these decide the
 * access, the access enables the content query, and the content becomes lines. Until there are
 * lines it renders nothing. The player is shared, so its ad state is applied to the transcript
 * only while this episode is the active one.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client/apiClient';
import { parseEpisodeSummary } from '@/core/content/episodeSummary';
import { transcribedTimeToPlayingTime } from '@/core/content/timeMapping';
import { getTranscriptAccess } from '@/core/content/transcriptAccess';
import { useEpisodeTranscriptQuery } from '@/core/content/useEpisodeContent';
import { useTranscriptLines } from '@/core/content/useTranscriptLines';
import { SpeakerColorsProvider } from '@/features/cards/speakers/SpeakerColorsProvider';
import { EpisodeTranscriptSection } from '@/features/transcript/EpisodeTranscriptSection';
import { ReadEpisodeContext, type ReadEpisode } from '@/features/transcript/readEpisode';
import type { TranscriptLocateRequest } from '@/features/transcript/transcriptLocate';
import { usePlayerCommands, usePlayerSelector } from '@/playback/player/usePlayer';
import { useEpisodePlayerState } from '@/playback/presentation/playerPresentation';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';
import { PhoneFrame } from './detail/PhoneFrame';
import { Choice } from './GalleryControls';

/**
 * The labels double as the values of the picker. The numbers identify the episode to the queue and
 * the player, and as a string they fill the path of the detail request.
 */
const EPISODES = { Tides: 1101, 'With ads': 1103, 'Three hours': 1309, Plain: 1123, Japanese: 1801 };
type EpisodeName = keyof typeof EPISODES;

/** Beside a vertical system bar the tools stand at its edge. */
const TOOLS_PLACES = ['Tools above', 'At the left', 'At the right'] as const;
type ToolsPlace = (typeof TOOLS_PLACES)[number];
/**
 * Needs an entry for every place in `TOOLS_PLACES`, because it is indexed with the chosen one.
 * `null` means no vertical bar edge.
 */
const edges = { 'Tools above': null, 'At the left': 'left', 'At the right': 'right' } as const;

/** A transcript in a page of its own, with the player behind it. */
export function TranscriptSection() {
  const [name, setName] = useState<EpisodeName>('Tides');
  // Also the `key` of `Transcript`, so choosing another episode mounts a fresh one and no local
  // state of the old transcript carries over.
  const seq = EPISODES[name];
  const [place, setPlace] = useState<ToolsPlace>('Tools above');
  const [locateRequest, setLocateRequest] = useState<TranscriptLocateRequest | null>(null);
  // The rising nonce makes a repeated jump a new request. Two presses on "To 7:00" give `{ nonce:
  // 1, seconds: 420 }` and then `{ nonce: 2, seconds: 420 }`, which can be told apart though the
  // time is the same.
  const locate = (seconds: number) => setLocateRequest((before) => ({ nonce: (before?.nonce ?? 0) + 1, seconds }));
  const { addEpisodeToQueue, playEpisodeQueueItem, queueLoading, toggle } = usePlayerCommands();
  // The order matters: the episode is put into the queue first, and the play command then refers
  // to that queue item by the same number.
  const play = async () => {
    await addEpisodeToQueue(seq, 0, 'playNext');
    await playEpisodeQueueItem(seq);
  };
  return (
    <>
      <Choice onChange={setName} value={name} values={Object.keys(EPISODES) as EpisodeName[]} />
      <Choice onChange={setPlace} value={place} values={TOOLS_PLACES} />
      <View style={styles.buttons}>
        <AppButton disabled={queueLoading} label="Play it" onPress={() => void play()} size="small" />
        <AppButton label="Pause" onPress={toggle} size="small" variant="secondary" />
        <AppButton label="To 0:00" onPress={() => locate(0)} size="small" variant="secondary" />
        <AppButton label="To 7:00" onPress={() => locate(420)} size="small" variant="secondary" />
        <AppButton label="To 2:59:00" onPress={() => locate(10_740)} size="small" variant="secondary" />
      </View>
      <PhoneFrame>
        <Transcript key={seq} locateRequest={locateRequest} place={place} seq={seq} />
      </PhoneFrame>
    </>
  );
}

type TranscriptProps = { seq: number; place: ToolsPlace; locateRequest: TranscriptLocateRequest | null };

function Transcript({ seq, place, locateRequest }: TranscriptProps) {
  const { data: detail } = api.useQuery('get', '/api/no-auth/episodes/{episodeId}/detail', {
    params: { path: { episodeId: String(seq) } },
  });
  const episodeId = detail?.episode.Id ?? '';
  // Gives both the permission and the parameters of the content query. The query stays disabled
  // until `isReadable` is true, so no content is requested before that.
  const { isReadable, request } = getTranscriptAccess(episodeId, detail?.states);
  const { data: content = null } = useEpisodeTranscriptQuery({ ...request, enabled: isReadable });
  const lines = useTranscriptLines(content);
  const summary = useMemo(() => (content ? parseEpisodeSummary(content.summary) : null), [content]);
  const isHere = useEpisodePlayerState(seq).active;
  const daiStatus = usePlayerSelector((player) => player.daiStatus);
  const daiAlignment = usePlayerSelector((player) => player.daiAlignment);
  const { seekTo } = usePlayerCommands();
  // The player's alignment describes whatever it is playing. For any other episode it would shift
  // the times wrongly, so `null` is used then, and the status below becomes `not-needed` for the
  // same reason.
  const alignment = isHere ? daiAlignment : null;
  // Memoised because it is a context value: a new object on every render would make all readers of
  // the context render again.
  const episode = useMemo<ReadEpisode>(
    () => ({
      alignment,
      daiStatus: isHere ? daiStatus : 'not-needed',
      id: episodeId,
      isVBR: false,
      seq,
      source: 'online',
      toPlayingTime: (seconds) => transcribedTimeToPlayingTime(seconds, alignment),
    }),
    [alignment, daiStatus, episodeId, isHere, seq],
  );
  // `flatMap` drops lines without a speaker, since an empty array adds nothing, and the set keeps
  // each name once in order of first appearance. Speakers A, none, B, A give `[A, B]`; missing
  // lines give an empty list.
  const speakers = useMemo(() => [...new Set(lines?.flatMap(({ speaker }) => speaker ?? []))], [lines]);
  // Must stay below the hooks, which have to run in the same order on every render.
  if (!lines) return null;
  return (
    <ReadEpisodeContext value={episode}>
      <SpeakerColorsProvider names={speakers}>
        <EpisodeTranscriptSection
          chapterParts={summary?.chapterParts}
          chapters={summary?.chapters}
          keyboardActive
          lines={lines}
          locateRequest={locateRequest}
          onCreateClip={() => {}}
          onPlay={(seconds) => void seekTo(seconds)}
          onShare={() => {}}
          verticalBarEdge={edges[place]}
        />
      </SpeakerColorsProvider>
    </ReadEpisodeContext>
  );
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs } });
