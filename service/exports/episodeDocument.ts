/*
 * Turns an episode into markdown, subtitles or an outline, in the original language or a
 * translation. Markdown and subtitles share `getLines`, which pairs each line with the one or two
 * texts to print, while its times come from the original. The functions build strings and store
 * nothing.
 */
import type { LanguageValue } from '@/core/client/records/common';
import type { EpisodeRecord, TranscriptLine } from '@/core/client/records/episodes';
import { getEpisodeText, translateEpisode } from '../content/episodeText';

export interface DocumentOptions {
  /** Puts the transcript below its chapters, not in one piece. */
  mixOutlines?: boolean;
  /** Shows the original line with each translated line. */
  mixWithOriginLanguage?: boolean;
  /**
   * Null or undefined means the original language; the two options about mixing languages then
   * have no effect on the lines.
   */
  translation?: LanguageValue | null;
  /**
   * Counts only together with `mixWithOriginLanguage`, as there is otherwise a single text per
   * line.
   */
  translationFirst?: boolean;
}

/**
 * Each part multiplies the total by 60, so '02:05' gives 125 and '1:02:03' gives 3723. A chapter
 * without a time starts at 0.
 */
const toSeconds = (time = '0') => time.split(':').reduce((total, part) => total * 60 + Number(part), 0);

/** The lines of an episode in one language, or in two, one below the other. */
function getLines(episode: EpisodeRecord, options: DocumentOptions): { line: TranscriptLine; texts: string[] }[] {
  const { lines } = getEpisodeText(episode);
  if (!options.translation) return lines.map((line) => ({ line, texts: [line.content] }));
  const translated = translateEpisode(episode, options.translation).lines;
  return lines.map((line, index) => {
    // Lines are paired by position, so a translation must keep the number and order of the
    // original lines. A line without a partner gets '', which the writers filter out.
    const other = translated[index]?.content ?? '';
    if (!options.mixWithOriginLanguage) return { line, texts: [other] };
    return { line, texts: options.translationFirst ? [other, line.content] : [line.content, other] };
  });
}

const describeOptions = ({ translation, mixOutlines, mixWithOriginLanguage }: DocumentOptions) =>
  [
    mixOutlines ? 'By outline' : 'Continuous',
    translation ? `${translation}${mixWithOriginLanguage ? ' beside the original' : ''}` : 'Original language',
  ].join(' · ');

/** The whole episode as markdown. `bullet` stands before each transcript line. */
export function toMarkdown(episode: EpisodeRecord, options: DocumentOptions, bullet = ''): string {
  const { summary } = options.translation ? translateEpisode(episode, options.translation) : getEpisodeText(episode);
  const chapters = options.mixOutlines ? (summary.chapters ?? []) : [];
  const lines = getLines(episode, options);
  // Takes seconds and compares them with line starts in milliseconds. The start is included and
  // the end is not, so a line at exactly 125000 belongs to the chapter that begins at '02:05' and
  // isn't printed twice. Two spaces before the line break keep both languages in one markdown
  // paragraph.
  const write = (from: number, to: number) =>
    lines
      .filter(({ line: { start = 0 } }) => start >= from * 1000 && start < to * 1000)
      .map(({ texts }) => `${bullet}${texts.filter(Boolean).join('  \n')}`);
  // A chapter ends where the next one begins, and the last is open-ended. This needs chapters in
  // order of time, the first starting no later than the first line. Without chapters the whole
  // transcript follows under one heading.
  const body =
    chapters.length === 0
      ? ['## Transcript', ...write(0, Infinity)]
      : chapters.flatMap(({ title, time }, index) => [
          `## ${title}`,
          ...write(toSeconds(time), index + 1 < chapters.length ? toSeconds(chapters[index + 1]!.time) : Infinity),
        ]);
  return [
    `# ${episode.Title ?? 'Untitled episode'}`,
    `${episode.PodName} · ${describeOptions(options)}`,
    summary.summary ?? '',
    ...(summary.takeaways ?? []).map((takeaway) => `- ${takeaway}`),
    ...body,
    '',
  ].join('\n\n');
}

/**
 * Cuts the time of day out of an ISO date: 83500 gives '00:01:23,500'. It holds for times below 24
 * hours, after which the hours start again at 00.
 */
const toSubtitleTime = (ms: number) => new Date(ms).toISOString().slice(11, 23).replace('.', ',');
export const toSubtitles = (episode: EpisodeRecord, options: DocumentOptions): string =>
  getLines(episode, options)
    .map(
      ({ line: { start = 0, end = 0 }, texts }, index) =>
        `${index + 1}\n${toSubtitleTime(start)} --> ${toSubtitleTime(end)}\n${texts.filter(Boolean).join('\n')}\n`,
    )
    .join('\n');

export function getOutline(episode: EpisodeRecord, translation?: LanguageValue | null): string {
  const { summary } = translation ? translateEpisode(episode, translation) : getEpisodeText(episode);
  // Mind map entries carry their time as a link without a target. '[02:05](#) Tides' becomes
  // '02:05 Tides'.
  return `${summary.mindmap ?? ''}\n`.replace(/\[([\d:]+)\]\(#\) /g, '$1 ');
}
