/*
 * Derives a full episode record from a short sample, its podcast and a publish time. The address
 * helpers put the same media base in front of covers and recordings, and `toShowNotes` turns plain
 * notes into HTML. Nothing here is random, so the same input gives the same record.
 */
import type { EpisodeRecord } from '@/core/client/records/episodes';
import type { PodcastRecord } from '@/core/client/records/podcasts';
import { getWavSize } from '../files/wavFile';
import type { SampleEpisode } from './sampleEpisode';

/** The address of covers and recordings. "" means this service. */
export type MediaBase = string;

export const getCoverAddress = (base: MediaBase, name: string | number) => `${base}/media/covers/${name}.png`;
export const getAudioAddress = (base: MediaBase, seq: number) => `${base}/media/episodes/${seq}.mp3`;
/** A part of a recording, cut at whole seconds. */
export const getAudioSection = (base: MediaBase, seq: number, from: number, to: number) =>
  `${base}/media/episodes/${seq}/${Math.floor(from)}-${Math.ceil(to)}.m4a`;

/**
 * The ampersand has to come first; otherwise the “&” of a new “&lt;” would be escaped again.
 */
const escapeHtml = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

/** Show notes as feeds write them: paragraphs, and lists where lines begin with "- ". */
export function toShowNotes(text: string): string {
  return text
    .split('\n\n')
    .map((block) => {
      // Escapes before the tags are added, so that only the text is affected. The first line of a
      // block is always the paragraph, and each further line becomes a list item, even without “-
      // ”: “Today:”, “- wind” gives `<p>Today:</p><ul><li>wind</li></ul>`.
      const [first = '', ...rest] = escapeHtml(block).split('\n');
      const items = rest.map((line) => `<li>${line.replace(/^- /, '')}</li>`).join('');
      return `<p>${first}</p>${items && `<ul>${items}</ul>`}`;
    })
    .join('');
}

/**
 * Expects whole seconds: 487 becomes 8:07. There are no hours, so 3700 becomes 61:40.
 */
const formatLength = (seconds: number) => `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;

/** The full record of a sample episode. Most fields follow from its podcast and its number. */
export function createEpisodeRecord(
  { seq, title, notes, cover, record }: SampleEpisode,
  podcast: PodcastRecord,
  published: number,
  base: MediaBase,
): EpisodeRecord {
  const isVideo = podcast.Source === 'youtube';
  const isHarbour = podcast.Seq === 11;
  // Outside podcast 11 the length is 480 to 779 seconds. For episode 1201, 1201 × 37 = 44437
  // leaves 37 after division by 300, which makes 517 seconds, or 8:37.
  const seconds = isHarbour ? 600 : 480 + ((seq * 37) % 300);
  const site = podcast.Url?.trim();
  // The sample's own `record` is spread last and wins over every derived field, also with null or
  // an empty string. Fields derived from the same value do not follow: a sample that sets
  // `PublishTime` keeps the computed `UpdateTime`.
  return {
    Id: `ep-${seq}`,
    Seq: seq,
    Title: title,
    Description: notes === null ? null : toShowNotes(notes),
    PublishTime: new Date(published).toISOString(),
    UpdateTime: new Date(published + 25 * 60_000).toISOString(),
    Duration: isHarbour ? String(seconds) : formatLength(seconds),
    Link: isVideo ? `https://www.youtube.com/watch?v=sample-${seq}&seconds=${seconds}` : getAudioAddress(base, seq),
    LinkType: isVideo ? 'youtube' : 'mp3',
    EpImg: cover ? getCoverAddress(base, `${podcast.Seq}-${cover}`) : null,
    Img: podcast.LargeImg ?? '',
    PodName: podcast.Name,
    PodSeq: podcast.Seq,
    Transcribed: true,
    Indexed: 1,
    SampleDuration: null,
    Size: isVideo ? null : getWavSize(seconds),
    Language: podcast.Seq === 18 ? 'Japanese' : 'English',
    ...(site ? { Url: `${site}/episodes/${seq}` } : {}),
    ...record,
  };
}
