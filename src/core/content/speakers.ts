import type { SpeakerNames, TranscriptLine } from '@/core/client/records/episodes';
import type { SummaryQa } from './episodeSummary';

/** The names of the speaker labels in a transcript ("Speaker 1"). The first name is the one to show. */
export type SpeakerNameMap = NonNullable<SpeakerNames['speakers']>;

export function resolveSpeakerName(label: string | null | undefined, names: SpeakerNameMap): string | undefined {
  return label == null ? undefined : (names[label]?.[0] ?? label);
}

/** Everyone heard in the episode, in order of appearance. */
export function getEpisodeSpeakers(lines: TranscriptLine[], qas: SummaryQa[], names: SpeakerNameMap): string[] {
  const labels = [
    ...lines.map((line) => line.speaker),
    ...qas.flatMap(({ questionSpeaker, answerSpeaker }) => [questionSpeaker, answerSpeaker]),
  ];
  const speakers = new Set<string>();
  for (const label of new Set(labels)) {
    const name = resolveSpeakerName(label?.trim() || null, names);
    if (name !== undefined) speakers.add(name);
  }
  return [...speakers];
}
