/*
 * Turns a question into a written answer whose sources are quoted from the transcripts.
 * `findWrittenAnswer` picks the text and its passages, and `getSource` looks up each passage in
 * the catalogue. The sources keep the order of the passages, because the citation numbers in the
 * text count on it.
 */
import type { AskAnswerResult, AskSource } from '@/core/client/records/ask';
import type { Catalogue } from '../catalogue/catalogue';
import { getEpisodeText } from '../content/episodeText';
import { findWrittenAnswer, type Passage } from './writtenAnswers';

/** Quotes a passage with its place in the episode. */
function getSource(catalogue: Catalogue, { seq, from, lines = 1 }: Passage): AskSource {
  const record = catalogue.findBySeq(seq)?.record;
  // Throws rather than leaving the source out, which would shift the number of every later
  // citation.
  if (!record?.Transcribed) throw new Error(`Episode ${seq} has no text`);
  const text = getEpisodeText(record).lines;
  const first = text.findIndex(({ content }) => content.startsWith(from));
  if (first < 0) throw new Error(`Episode ${seq} has no line that begins with “${from}”`);
  // Holds at least one line, since `first` was found and `lines` is 1 or more; near the end of a
  // transcript it may hold fewer than asked for.
  const quoted = text.slice(first, first + lines);
  return {
    epSeq: seq,
    title: record.Title ?? '',
    podName: record.PodName,
    text: quoted.map(({ content }) => content).join(' '),
    startTime: quoted[0]!.start,
    endTime: quoted.at(-1)!.end,
    epImg: record.EpImg ?? '',
    podImg: record.Img,
  };
}

export function composeAnswer(catalogue: Catalogue, question: string, hash: string): AskAnswerResult {
  const { passages, related, text } = findWrittenAnswer(question);
  // Only an exact match is dropped, so a suggested question does not suggest itself again.
  const relatedQuestions = related.filter((other) => other !== question);
  if (question.toLowerCase().includes('nothing')) {
    return { hash, answer: 'None of the episodes speaks about this yet.', sources: [], relatedQuestions };
  }
  return { hash, answer: text, sources: passages.map((passage) => getSource(catalogue, passage)), relatedQuestions };
}
