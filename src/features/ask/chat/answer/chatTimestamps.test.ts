import { linkChatTimestamps, parseChatTimestampUrl } from './chatTimestamps';

test.each([
  ['See [12:34].', 'See [`12:34`](sonivex-timestamp:754).'],
  ['[00:45] and [1:02:03]', '[`0:45`](sonivex-timestamp:45) and [`1:02:03`](sonivex-timestamp:3723)'],
  ['[75:30]', '[`1:15:30`](sonivex-timestamp:4530)'],
  ['- [4:20]: Intro', '- [`4:20`](sonivex-timestamp:260): Intro'],
  ['[1:23][2:34]', '[`1:23`](sonivex-timestamp:83)[`2:34`](sonivex-timestamp:154)'],
  ['```x``` is\n[1:23]', '```x``` is\n[`1:23`](sonivex-timestamp:83)'],
  ['Look![1:23]', 'Look\\![`1:23`](sonivex-timestamp:83)'],
])('a cited moment becomes a link: %s', (text, linked) => expect(linkChatTimestamps(text)).toBe(linked));

test.each([
  '[12:60]',
  '[1:60:00]',
  '[1:00:60]',
  '[123:45]',
  '[1:2]',
  '[1:23](#a)',
  '[1:23][ref]',
  '`[1:23]` and ``a ` [1:23]``',
  '```\n[1:23]\n```',
])('%s stays as it is written', (text) => expect(linkChatTimestamps(text)).toBe(text));

test.each([
  ['sonivex-timestamp:0', 0],
  ['sonivex-timestamp:754', 754],
  ['sonivex-timestamp:-1', null],
  ['sonivex-timestamp:1.5', null],
  ['sonivex-timestamp:', null],
  ['https://example.org/754', null],
])('%s leads to second %s', (url, seconds) => expect(parseChatTimestampUrl(url)).toBe(seconds));
