import { parseEpisodeSummary } from './episodeSummary';

test.each(['', 'not json', '[1,2]', 'null', '42'])('%j holds no summary', (text) => {
  expect(parseEpisodeSummary(text)).toBeNull();
});

test('what can be read is taken, and what has the wrong type is left out', () => {
  const wire = {
    chapters: [{}, 'x', null, [], { title: 5, time: '1:00', has_ads: 'true' }, { has_ads: false }],
    chapter_parts: [
      { start: 0, end: 2, title: 'Start' },
      { start: 2.5, end: 4 },
      { start: -1, end: 4 },
      { start: 3, end: 3 },
    ],
    highlights: 'none',
    qas: [{ question: 'Why?' }, { question: 'Why?', answer: 'Tides.', question_speaker: 'A', answer_speaker: null }],
    takeaways: ['a', 3, null, 'b'],
    mindmap: '# Sea',
    unknown: true,
  };
  expect(parseEpisodeSummary(JSON.stringify(wire))).toEqual({
    chapters: [{}, { time: '1:00' }, { hasAds: false }],
    chapterParts: [{ start: 0, end: 2, title: 'Start' }],
    highlights: [],
    keywords: [],
    qas: [{ question: 'Why?', answer: 'Tides.', questionSpeaker: 'A' }],
    takeaways: ['a', 'b'],
    mindmap: '# Sea',
    summary: '',
  });
});
