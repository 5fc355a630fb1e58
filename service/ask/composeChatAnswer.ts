/*
 * Builds a markdown answer for one episode out of its own summary and transcript. The question
 * only decides the language; the highlights, chapters and takeaways supply the content. Sections
 * without content return an empty list, so they vanish together with their heading.
 */
import type { EpisodeRecord, SummaryData } from '@/core/client/records/episodes';
import { getEpisodeText } from '../content/episodeText';

const english = {
  opening: (title: string) =>
    `“${title}” answers this quite directly. The guests agree on one thing: **look first, explain later**.`,
  moments: 'Worth hearing again',
  chapters: 'Where to find it',
  head: '| Moment | Chapter | What happens |',
  steps: 'To take away',
  end: 'Shall I collect the passages that contradict it?',
};
/**
 * The type makes a missing or misspelt phrase a compile error.
 */
const japanese: typeof english = {
  opening: (title) =>
    `「${title}」では、この質問にはっきりと答えています。二人が口をそろえるのは、**まず見て、説明はそのあと**ということです。`,
  moments: 'もう一度聴きたい場面',
  chapters: '話されている場所',
  head: '| 時間 | チャプター | 内容 |',
  steps: '持ち帰りたいこと',
  end: '反対の意見も集めてみましょうか？',
};

/** An answer with everything that markdown offers, and with moments at which the episode really says this. */
export function composeChatAnswer(record: EpisodeRecord, question: string): string {
  const { summary, lines } = getEpisodeText(record);
  // One hiragana or katakana letter is enough for Japanese; a question written in kanji alone gets
  // English.
  const words = /[\u3040-\u30ff]/.test(question) ? japanese : english;
  const spoken = (summary.highlights ?? []).filter(({ time }) => time);
  // Stands in when no highlight has a time, so that the answer still cites one moment.
  const first = { time: '0:00', content: lines[0]?.content };
  const moments = (spoken.length > 0 ? spoken : [first]).map(({ time, content }) => `- [${cite(time)}] “${content}”`);
  // Blank lines separate the blocks. The closing phrase brings its own, so that the answer can be
  // repeated back to back and each copy still starts a new paragraph.
  return [
    words.opening(record.Title ?? '…'),
    `### ${words.moments}`,
    moments.join('\n'),
    ...describeChapters(summary, words),
    ...describeSteps(summary, words),
    `${words.end}\n\n`,
  ].join('\n\n');
}

function describeChapters({ chapters = [] }: SummaryData, { chapters: heading, head }: typeof english): string[] {
  // Leaves out advertising and keeps only the first sentence: “We wait. Then it rains.” becomes
  // “We wait.” Without a full stop in the first line of the summary the cell stays empty.
  const rows = chapters
    .filter(({ has_ads }) => !has_ads)
    .map(({ time, title, summary = '' }) => `| [${cite(time)}] | ${title} | ${/^.*?[.。]/.exec(summary)?.[0] ?? ''} |`);
  return rows.length > 0 ? [`### ${heading}`, [head, '| --- | --- | --- |', ...rows].join('\n')] : [];
}

const describeSteps = ({ takeaways = [] }: SummaryData, { steps }: typeof english): string[] =>
  takeaways.length > 0 ? [`### ${steps}`, takeaways.map((text, index) => `${index + 1}. ${text}`).join('\n')] : [];

/** Two digits for the minutes, as the service writes them: 4:20 becomes 04:20. */
const cite = (time = '0:00') => time.padStart(5, '0');
