import { guardAnswer } from './guardAnswer';

const isOwn = (address: string) => address.startsWith('https://own.org/');

test.each([
  ['![A map](https://a.org/1.png "Title")', '[A map](https://a.org/1.png)'],
  ['![](<https://a.org/1.png>)', '<https://a.org/1.png>'],
  ['![A map](https://own.org/1.png)', '![A map](https://own.org/1.png)'],
  ['`![A map](https://a.org/1.png)`', '`![A map](https://a.org/1.png)`'],
])('of pictures only those of the service are drawn: %s', (text, guarded) =>
  expect(guardAnswer(text, isOwn)).toBe(guarded),
);

test.each([
  ['[Ada]: Good morning', '\\[Ada]: Good morning'],
  ['1. [12:60]: 潮汐', '1. \\[12:60]: 潮汐'],
  ['[map]: https://a.org', '[map]: https://a.org'],
])('text that looks like an address stays visible: %s', (text, guarded) =>
  expect(guardAnswer(text, isOwn)).toBe(guarded),
);
