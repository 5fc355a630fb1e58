/*
 * Fills the listener's clips with samples in many states: finished, waiting, failed, processing,
 * silent, shared and with missing parts. Each clip is made by the same functions that the clips
 * folder exports, and is then changed to show its state. The ids are fixed because other samples
 * refer to them, for example the list of best moments.
 */
import type { Clip } from '@/core/client/records/clips';
import { createClip, finishClip, finishLater } from '../clips/makeClip';
import type { StoredClip } from '../world/clipShelf';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** One clip in each possible state, newest last. Then 25 finished clips of five episodes. */
export function fillClips(world: World, listener: Listener) {
  // A change with a status skips finishClip, so the clip stays unfinished. The change is applied
  // last because it must win over what finishClip writes, such as the blank content of 304.
  const add = (id: number, seq: number, point: number, age: number, change: Partial<Clip> = {}): StoredClip => {
    const clip = createClip(world, listener, world.catalogue.findBySeq(seq)!, point);
    Object.assign(clip.record, { id, createTime: world.isoTime(-age) });
    if (!change.status) finishClip(world, clip);
    Object.assign(clip.record, change);
    return clip;
  };

  // Runs from clip 345, 29 days old, down to clip 321, 5 days old. The episodes rotate through
  // 1126 to 1130, and the points lie 21 apart, from 40 to 544.
  for (let number = 24; number >= 0; number--) {
    // These five episodes have the same text, so each clip uses another line.
    add(321 + number, 1126 + (number % 5), 40 + number * 21, (5 + number) * DAY);
  }

  add(311, 1125, 95, 4 * DAY, { status: 'waiting', waitingForEpisode: true });
  add(310, 1104, 210, 3 * DAY, { status: 'waiting', waitingForEpisode: true });
  add(309, 1107, 340, 2 * DAY, { status: 'waiting', waitingForEpisode: true });
  add(308, 1101, 560, 30 * HOUR).isSilent = true;
  add(307, 1101, 505, 29 * HOUR, { timeMayBeInaccurate: true });
  add(306, 1101, 420, 28 * HOUR, { status: 'failed' });
  // HOUR / 30 is two minutes. This clip is handed to finishLater, while the failed one above keeps
  // its state.
  finishLater(world, listener, add(305, 1101, 225, HOUR / 30, { status: 'processing' }));
  add(304, 1101, 330, 27 * HOUR, { content: ' ' });
  add(303, 1101, 100, 26 * HOUR, { audioLocation: null, ossLink: null });
  const video = add(302, 1101, 260, 3 * HOUR, {
    summary: {
      title: 'Every bay is a bathtub',
      takeaways: [
        'A bay swings at its own rhythm, and hardly answers any other.',
        'That is why some harbours get one tide a day and others two.',
      ],
    },
    clipStart: 250,
    clipEnd: 270,
    audioLocation: 'clips/302.mp4',
    ossLink: `${world.settings.mediaBase}/media/clips/harbour.mp4`,
    shared: 'clip-open',
  });
  // The share id is also kept on the stored clip itself, outside the record.
  video.shareId = 'clip-open';
  add(301, 1101, 130, 2 * HOUR, {
    summary: {
      title: 'When the harbour holds its breath',
      takeaways: [
        'Slack water is the short pause in which the stream stops before it turns.',
        'It need not fall on the moment of highest water.',
      ],
    },
  });
  // The clips above were not added in order of age, so they are sorted by createTime here, newest
  // first.
  listener.clips.sort((a, b) => b.record.createTime.localeCompare(a.record.createTime));
}
