/*
 * Takes a clip from its creation to its finished text and audio. createClip only stores it;
 * startClip sets two timers on the world's clock, and the later one calls finishClip, which fills
 * in the record in one step and is followed by the clipFinished event. Clips made before their
 * episode had a transcript enter the same path through startWaitingClips.
 */
import type { Clip } from '@/core/client/records/clips';
import type { Episode } from '../catalogue/catalogue';
import { getAudioSection } from '../catalogue/episodeRecord';
import { getEpisodeText } from '../content/episodeText';
import type { StoredClip } from '../world/clipShelf';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

const WAITING = 2000;
const WORKING = 4000;
const BEFORE = 15;
const AFTER = 15;

export function createClip(world: World, listener: Listener, { record: episode }: Episode, point: number): StoredClip {
  const record: Clip = {
    id: world.createId(),
    episodeId: episode.Id,
    episodeSeq: episode.Seq,
    episodeTitle: episode.Title ?? '',
    episodeCover: episode.EpImg || episode.Img,
    podcastName: episode.PodName,
    podcastCover: episode.Img,
    point,
    content: null,
    summary: null,
    status: 'waiting',
    audioLocation: null,
    shared: null,
    createTime: world.isoTime(),
  };
  const clip: StoredClip = { record, shareId: null };
  // New clips go to the front, so the array runs from new to old.
  listener.clips.unshift(clip);
  return clip;
}

/** Creates the text and audio of a clip: it waits two seconds and takes four more. */
export function startClip(world: World, listener: Listener, clip: StoredClip) {
  Object.assign(clip.record, { status: 'waiting', waitingForEpisode: false });
  world.clock.after(WAITING, () => {
    clip.record.status = 'processing';
  });
  finishLater(world, listener, clip);
}

/**
 * Sets only the final timer, counted from this call: 6000 ms, with no step to processing on the
 * way.
 */
export function finishLater(world: World, listener: Listener, clip: StoredClip) {
  world.clock.after(WAITING + WORKING, () => {
    // The clip may have been deleted in the meantime; then nothing is filled in and no event is
    // sent.
    if (!listener.clips.includes(clip)) return;
    finishClip(world, clip);
    world.events.emit('clipFinished', listener, clip);
  });
}

/** The text of a clip: the whole transcript lines around its point. */
export function finishClip(world: World, { record }: StoredClip) {
  const episode = world.catalogue.episodes.get(record.episodeId);
  if (!episode) return;
  const { lines, summary } = getEpisodeText(episode.record);
  // Points are in seconds, lines in milliseconds. Point 100 gives 85000 to 115000, and a line from
  // 84000 to 86000 is taken whole, so the clip then starts at 84.
  const [from, to] = [(record.point - BEFORE) * 1000, (record.point + AFTER) * 1000];
  const inside = lines.filter(({ start = 0, end = 0 }) => end > from && start < to);
  // The line spoken at the point gives the title, cut to its first sentence. The end is exclusive,
  // so a point on the border belongs to the later line. Without such a line, the episode's title
  // is used.
  const marked = lines.find(({ start = 0, end = 0 }) => start <= record.point * 1000 && end > record.point * 1000);
  const clipStart = (inside[0]?.start ?? 0) / 1000;
  const clipEnd = (inside.at(-1)?.end ?? 0) / 1000;
  const audio = getAudioSection(world.settings.mediaBase, record.episodeSeq, clipStart, clipEnd);
  Object.assign(record, {
    status: 'done',
    content: inside.map(({ content }) => content).join('\n'),
    summary: {
      title: marked?.content.split(/(?<=[.?!。])\s?/)[0]?.replace(/[.。]$/, '') ?? record.episodeTitle,
      takeaways: summary.takeaways?.slice(0, 2) ?? null,
    },
    clipStart,
    clipEnd,
    audioLocation: `clips/${record.id}.m4a`,
    ossLink: audio,
  } satisfies Partial<Clip>);
}

/** Continues all clips that waited for the text of this episode. */
export function startWaitingClips(world: World, { record: { Id } }: Episode) {
  for (const listener of world.listeners.values()) {
    for (const clip of listener.clips) {
      // startClip clears the mark, so a second call for the same episode does not start the clip
      // again.
      if (clip.record.waitingForEpisode && clip.record.episodeId === Id) startClip(world, listener, clip);
    }
  }
}
