/*
 * Takes a page of the signed-in listener's clips and lays fixed states over them, first as cards,
 * then as the content of a clip's page. Pending clips come from constants instead, so they appear
 * even when the account has no clips. The last specimen plays the removal of a card and undoes it,
 * in local state alone: no request to delete is made here.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { api } from '@/core/client/apiClient';
import type { Clip } from '@/core/client/records/clips';
import { useAuth } from '@/core/session/AuthProvider';
import { ClipCard } from '@/features/cards/clips/ClipCard';
import { PendingClipCard } from '@/features/cards/clips/PendingClipCard';
import { useClipRemoval } from '@/features/cards/clips/useClipRemoval';
import { ClipDetailContent } from '@/features/clips/detail/ClipDetailContent';
import type { PendingClip } from '@/media-services/clips/clipRecords';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';
import { Specimen } from './Specimen';

/**
 * Spread over a fetched clip, so fields that are not named keep that clip's values. The two
 * entries with `waitingForEpisode` differ only in how the episode is doing.
 */
const states: [name: string, state: Partial<Clip>][] = [
  ['Ready', { status: 'done' }],
  ['Kept at a moment, still being made', { status: 'processing', clipEnd: null, summary: null }],
  ['Waits for its episode', { status: 'waiting', waitingForEpisode: true, episodeProcessing: 'processing' }],
  ['Its episode failed', { status: 'waiting', waitingForEpisode: true, episodeProcessing: 'failed' }],
  ['Failed', { status: 'failed' }],
  [
    'Timing may be off, no covers',
    { status: 'done', timeMayBeInaccurate: true, episodeCover: null, podcastCover: null },
  ],
];

/** What a clip's page says while there is no text. */
const unfinished: [name: string, state: Partial<Clip>][] = [
  ['On its page: being made, timing may be off', { status: 'processing', timeMayBeInaccurate: true }],
  ['On its page: needs its episode processed', { status: 'waiting', waitingForEpisode: true }],
  ['On its page: failed', { status: 'failed' }],
];

/**
 * The base for the records below. They are copies that change the fields which matter, and each
 * needs its own `requestId` because that is the key in the list.
 */
const captured: PendingClip = {
  requestId: '1',
  userId: '',
  episodeId: 'ep-1101',
  episodeTitle: 'How Tides Keep Time',
  sessionId: '',
  position: 754,
  point: null,
  createdAt: 0,
  attempts: 0,
  retryAt: 0,
  state: 'aligning',
  error: null,
  playingDuration: null,
};
/**
 * One record for each of the states 'aligning', 'pending' and 'failed', the last two with an
 * error.
 */
const pending: PendingClip[] = [
  captured,
  { ...captured, requestId: '2', position: 3754, state: 'pending', error: 'network' },
  { ...captured, requestId: '3', position: 12, state: 'failed', error: 'EPISODE_NOT_TRANSCRIBED' },
];

/** The clips of the account that is signed in. */
export function ClipsSection() {
  const { user } = useAuth();
  // Waits for a user. Until there is data the list is empty, and the checks on `data[0]` leave out
  // the specimens that need a clip. The cards pick theirs by `(index + 2) % data.length`: with 6
  // clips, state 0 takes clip 2 and state 4 wraps to clip 0.
  const { data = [] } = api.useQuery(
    'get',
    '/api/user/clips',
    { params: { query: { page: 0, pageSize: 6, episodeTitle: null } } },
    { enabled: user !== null },
  );
  // Has to come after the hooks, which must run in the same order whether or not someone is signed
  // in.
  if (!user) return <AppText color="muted">Sign in to see clips.</AppText>;
  return (
    <>
      {data[0] &&
        states.map(([name, state], index) => (
          <Specimen column key={name} title={name}>
            <ClipCard clip={{ ...data[(index + 2) % data.length]!, ...state }} href="/clips/1" onLongPress={() => {}} />
          </Specimen>
        ))}
      {data[0] &&
        unfinished.map(([name, state]) => (
          <Specimen column key={name} title={name}>
            <ClipDetailContent clip={{ ...data[0]!, ...state }} onRetry={() => {}} />
          </Specimen>
        ))}
      <Specimen column title="Not sent yet">
        {pending.map((record) => (
          <PendingClipCard key={record.requestId} record={record} />
        ))}
      </Specimen>
      <Removal clips={data} />
    </>
  );
}

/**
 * Shows up to three clips and lets the first one be removed and restored.
 */
function Removal({ clips }: { clips: Clip[] }) {
  // Compared with null rather than tested for truth, so that an id of 0 would count as deleted
  // too.
  const [deletedId, setDeletedId] = useState<number | null>(null);
  // Cuts before it filters, so no fourth clip moves up: ids 7, 8, 9 become 8, 9 once 7 is deleted.
  const shown = clips.slice(0, 3).filter(({ id }) => id !== deletedId);
  const { animateRemoval, finishRemoval, removingIds } = useClipRemoval(shown);
  const first = shown[0];
  return (
    <Specimen column title="A deleted clip folds away">
      <View style={{ gap: spacing.sm }}>
        {shown.map((clip) => (
          <ClipCard clip={clip} key={clip.id} onRemoved={finishRemoval} removing={removingIds.has(clip.id)} />
        ))}
      </View>
      <AppButton
        label={deletedId === null ? 'Delete the first' : 'Bring it back'}
        onPress={() => {
          // One button does both jobs. If a clip is gone, or there was none to remove, the id is
          // reset and the clip returns. Otherwise the id is set only after the animation's promise
          // resolves; set earlier, it would take the card out of `shown` before it could fold
          // away.
          if (deletedId !== null || !first) setDeletedId(null);
          else void animateRemoval(first.id).then(() => setDeletedId(first.id));
        }}
        size="small"
        variant="secondary"
      />
    </Specimen>
  );
}
