/*
 * Produces the transcript and summary of an episode, in its own language or translated. An episode
 * with a written text of its own uses that; all others share the text of their show, with the
 * episode title filled in. The lines are spread evenly over the length of the recording, so times
 * are calculated and not stored with the text. A translation starts from this finished result and
 * keeps its times and speakers, which is why translated texts must match the original line by
 * line.
 */
import type { EpisodeRecord, SummaryData, TranscriptLine } from '@/core/client/records/episodes';
import type { LanguageValue } from '@/core/client/records/common';
import { familyTape } from './texts/familyTape';
import { fieldRecording } from './texts/fieldRecording';
import { harbourTalk } from './texts/harbourTalk';
import { howTidesKeepTime, howTidesKeepTimeSummary } from './texts/howTidesKeepTime';
import { howTidesKeepTimeKorean, howTidesKeepTimeSummaryKorean } from './texts/howTidesKeepTime.korean';
import { lakeIce } from './texts/lakeIce';
import { lighthouseLedger, lighthouseLedgerSummary } from './texts/lighthouseLedger';
import { lighthouseLedgerKorean, lighthouseLedgerSummaryKorean } from './texts/lighthouseLedger.korean';
import { morningWalk } from './texts/morningWalk';
import { nightTrain } from './texts/nightTrain';
import { openWindow } from './texts/openWindow';
import { paperAndInk } from './texts/paperAndInk';
import type { ShowText } from './texts/showText';
import { slowKitchen } from './texts/slowKitchen';
import { theWholeLine, theWholeLineSummary } from './texts/theWholeLine';

export interface EpisodeText {
  summary: SummaryData;
  lines: TranscriptLine[];
}

/**
 * Keyed by PodSeq. A number that isn't listed, such as 17, gets the field recording text.
 */
const shows: Record<number, ShowText> = {
  11: harbourTalk,
  12: slowKitchen,
  13: nightTrain,
  14: paperAndInk,
  15: openWindow,
  16: familyTape,
  18: morningWalk,
};
/**
 * Null is checked first, because an episode without a PodSeq gets the lake ice talk and not the
 * fallback for unlisted shows.
 */
const getShowText = ({ PodSeq }: EpisodeRecord) => (PodSeq === null ? lakeIce : (shows[PodSeq] ?? fieldRecording));

/**
 * "turn" is how many lines in a row belong to one speaker before the next one takes over.
 * "startsAt" is in seconds and moves the first line away from the beginning of the recording.
 */
type WrittenText = { speakers: string[]; turn: number; lines: string; summary: SummaryData; startsAt?: number };
/** Two episodes have a full text with translations. The third is a very long one. */
const written: Record<number, WrittenText> = {
  1101: { speakers: ['Speaker 1', 'Speaker 2'], turn: 4, lines: howTidesKeepTime, summary: howTidesKeepTimeSummary },
  1102: { speakers: ['Ada Berg', 'Ellen Voss'], turn: 1, lines: lighthouseLedger, summary: lighthouseLedgerSummary },
  1309: { ...theWholeLine, summary: theWholeLineSummary },
};
/**
 * Keyed by Seq like the written texts. Episode 1309 has no entry, so its Korean version gets the
 * language name as a prefix instead.
 */
const korean: Record<number, { lines: string; summary: SummaryData }> = {
  1101: { lines: howTidesKeepTimeKorean, summary: howTidesKeepTimeSummaryKorean },
  1102: { lines: lighthouseLedgerKorean, summary: lighthouseLedgerSummaryKorean },
};
/** The text of this episode has no speakers and no chapters. */
const PLAIN_EPISODE = 1123;

/**
 * Drops the empty lines at the edges of the template strings and between blocks. Otherwise they
 * would take up time and shift the speakers. A line with only a space in it would stay.
 */
const readLines = (text: string) => text.split('\n').filter((line) => line !== '');
/**
 * Minutes are not turned into hours: 200 seconds give "3:20" and 3725 give "62:05". Fractions are
 * cut off, so 59.9 gives "0:59".
 */
const formatTime = (seconds: number) =>
  `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, '0')}`;

export function getEpisodeText(episode: EpisodeRecord): EpisodeText {
  // Needed even if the episode has its own text, because the language of the lines comes from the
  // show.
  const show = getShowText(episode);
  const own = written[episode.Seq];
  // A show text has no turn of its own, so speakers change after every line. Without startsAt the
  // text begins at zero.
  const { speakers, turn, lines, startsAt = 0 }: Omit<WrittenText, 'summary'> = own ?? { ...show, turn: 1 };
  const title = episode.Title ?? 'an episode without a name';
  // Replaces the first placeholder in each line. This happens after splitting, so the title can't
  // change the number of lines.
  const contents = readLines(lines).map((line) => line.replace('{title}', title));
  const start = startsAt * 1000;
  // Milliseconds for each line, from the time left after the start. For episode 1101 with a
  // recording of 600 seconds, 120 lines get 5000 each. With 40 lines, as in 1102, it would be
  // 15000.
  const length = (getSeconds(episode) * 1000 - start) / contents.length;
  // The flag leaves out both the speakers here and the chapters in createSummary, so the two
  // always agree.
  const isPlain = episode.Seq === PLAIN_EPISODE;
  return {
    lines: contents.map((content, index) => ({
      content,
      start: Math.round(start + index * length),
      end: Math.round(start + (index + 1) * length),
      ...(isPlain ? {} : { speaker: speakers[Math.floor(index / turn) % speakers.length] }),
      ...(show.language ? { language: show.language } : {}),
    })),
    summary: own?.summary ?? createSummary(episode, show, isPlain),
  };
}

/**
 * Builds a summary for episodes that have no written one, from the description, the takeaways and
 * the chapter titles of the show.
 */
function createSummary(episode: EpisodeRecord, show: ShowText, isPlain: boolean): SummaryData {
  // Chapters are spread evenly over the recording and don't follow the content of the lines. Three
  // chapters in 600 seconds start at "0:00", "3:20" and "6:40". A show without chapters never
  // reaches the division by their number.
  const chapters = isPlain
    ? []
    : show.chapters.map((title, index) => ({
        title,
        time: formatTime((getSeconds(episode) / show.chapters.length) * index),
      }));
  // Each tag becomes a space, so words on either side of it don't run together. Trimming
  // afterwards turns a description that has only tags into an empty string, which the next step
  // relies on.
  const about = (episode.Description ?? '').replace(/<[^>]*>/g, ' ').trim();
  // "||" and not "??", so that an empty description also falls back to the takeaways. The mind map
  // is a flat list of the chapters, and an empty string without them.
  return {
    summary: about || show.takeaways.join(' '),
    takeaways: show.takeaways,
    chapters,
    mindmap: chapters.map(({ title, time }) => `- [${time}](#) ${title}`).join('\n'),
  };
}

/** The length of the recording in seconds. The sample library has it in seconds or as "12:30". */
export function getSeconds({ Duration }: Pick<EpisodeRecord, 'Duration'>): number {
  // Each part after a colon multiplies the total so far by 60. "12:30" gives 12 * 60 + 30 = 750,
  // "1:02:03" gives 3723, and plain "750" stays 750. Without a duration it is ten minutes.
  return (Duration ?? '600').split(':').reduce((total, part) => total * 60 + Number(part), 0);
}

/**
 * Real translations exist for two episodes in Korean, and for the Japanese show in English.
 * Any other translation is the original text with the name of the language before it.
 */
export function translateEpisode(episode: EpisodeRecord, language: LanguageValue): EpisodeText {
  // The times come from here for every translation, so a line starts and ends at the same moment
  // in each language.
  const original = getEpisodeText(episode);
  const show = getShowText(episode);
  // Korean depends on the episode, English on the show. The English version translates only the
  // lines and keeps the summary of the original. Undefined leads to the version with the prefix.
  const known =
    language === 'Korean'
      ? korean[episode.Seq]
      : language === 'English' && show.english
        ? { lines: show.english, summary: original.summary }
        : undefined;
  if (known) {
    // Splits with the same rule as the original, so equal positions mean the same line. A blank
    // line can't hold a place, because it is dropped; a line with only "-" does that and becomes
    // empty text. If the translation is shorter, the remaining lines are empty, too, and extra
    // lines at its end are ignored.
    const contents = readLines(known.lines.replace('{title}', episode.Title ?? ''));
    return {
      summary: known.summary,
      lines: original.lines.map((line, index) => ({
        ...line,
        content: contents[index] === '-' ? '' : (contents[index] ?? ''),
        language,
      })),
    };
  }
  // For example, "Good evening" in German becomes "German: Good evening".
  const mark = (text: string) => `${language}: ${text}`;
  // Only the summary text, the takeaways, the chapter titles and the lines get the prefix. Other
  // parts, such as questions, keywords and the mind map, come through the spread unchanged.
  // Missing takeaways or chapters stay missing.
  return {
    summary: {
      ...original.summary,
      summary: mark(original.summary.summary ?? ''),
      takeaways: original.summary.takeaways?.map(mark),
      chapters: original.summary.chapters?.map((chapter) => ({ ...chapter, title: mark(chapter.title ?? '') })),
    },
    lines: original.lines.map((line) => ({ ...line, content: mark(line.content), language })),
  };
}
