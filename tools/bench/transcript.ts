import type { TranscriptLine } from '@/core/client/records/episodes';
import { parseTranscript } from '@/core/content/transcript';
import { prepareTranscriptItemsInSlices, type TranscriptItem } from '@/core/content/transcriptItems';
import { findTranscriptSearchResults } from '@/core/content/transcriptSearch';
import { formatMilliseconds, measureStretches } from './stretches';

const LINES = 6000;
const HOURS = 3;
const CHAPTERS = 40;

/** A transcript of three hours, with two speakers who take turns. */
export async function measure(): Promise<{ name: string; value: string }[]> {
  const text = JSON.stringify(createLines());
  const chapters = Array.from({ length: CHAPTERS }, (_, index) => ({
    title: `Chapter ${index + 1}`,
    time: `${Math.floor((index * HOURS * 60) / CHAPTERS)}:00`,
  }));
  let lines: TranscriptLine[] = [];
  let items: TranscriptItem[] = [];
  const open = async () => {
    lines = await parseTranscript(text);
    items = await prepareTranscriptItemsInSlices(lines, { chapters, translationLines: lines });
  };
  const first = await measureStretches(open);
  const again = await measureStretches(open);
  const search = await measureStretches(async () => findTranscriptSearchResults(items, 'harbour 59', 51));
  return [
    { name: `transcript of ${HOURS} hours, ${lines.length} lines, opens in`, value: formatMilliseconds(first.total) },
    { name: 'the same once the engine is warm', value: formatMilliseconds(again.total) },
    {
      name: 'longest stretch on the script thread',
      value: formatMilliseconds(Math.max(first.longest, again.longest)),
    },
    { name: 'first search in it', value: formatMilliseconds(search.total) },
  ];
}

function createLines() {
  return Array.from({ length: LINES }, (_, index) => {
    const start = (index * HOURS * 3_600_000) / LINES;
    const seconds = Math.floor(start / 1000);
    return {
      content: `And then the harbour ${index} was empty — nobody had thought of the tide, “not even once”, he said`,
      start,
      end: start + 1700,
      time: `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`,
      speaker: `Speaker ${1 + (Math.floor(index / 5) % 2)}`,
      language: 'English',
    };
  });
}
