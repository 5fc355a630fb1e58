import type { SummaryData } from '@/core/client/records/episodes';
import { nightTrain } from './nightTrain';

const STOPS = 284;
/** Each lasts 15 minutes. */
const CHAPTERS = [
  'Leaving the terminus',
  'Oranges in compartment six',
  'The first bridge',
  'A field without a station',
  'The other train',
  'Ilse takes over',
  'Coffee at two',
  'The border',
  'Snow on the roof',
  'The slow hour',
  'First light',
  'The last platform',
];

/** Three hours in 5,400 lines. The same story is told at each stop. The first word comes after four seconds. */
export const theWholeLine = {
  speakers: ['Emil Varga', 'Ilse Brandt'],
  turn: 19,
  startsAt: 4,
  lines: Array.from({ length: STOPS }, (_, stop) =>
    nightTrain.lines.replaceAll('{title}', `Stop ${stop + 1} of ${STOPS}`),
  ).join('\n'),
};

const formatTime = (minutes: number) => `${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}:00`;
const chapters = CHAPTERS.map((title, index) => ({
  title,
  time: formatTime(index * 15),
  has_ads: index === 5,
}));
const hours = ['Before midnight', 'After midnight', 'Towards the morning'];

export const theWholeLineSummary: SummaryData = {
  summary: 'Emil Varga and Ilse Brandt ride a night train from end to end, and tell its story anew at every stop.',
  takeaways: ['A line is as long as its stories.'],
  chapters,
  chapter_parts: hours.map((title, hour) => ({
    title,
    start: hour * 4,
    end: hour * 4 + 4,
    time: formatTime(hour * 60),
  })),
  // The outline needs three levels below the root.
  mindmap: [
    '# The whole line',
    ...hours.flatMap((title, hour) => [
      `## ${title}`,
      ...chapters
        .slice(hour * 4, hour * 4 + 4)
        .flatMap((chapter, index) => [
          `- [${chapter.time}](#) ${chapter.title}`,
          ...(index % 2 === 0
            ? [
                '  - The compartment smells of oranges',
                '    - One for each country',
                '  - A horse looks in at the window',
              ]
            : []),
        ]),
    ]),
  ].join('\n'),
};
