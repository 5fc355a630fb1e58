/*
 * Runs getExpandedPlayer on a phone, a tablet and a dock beside a text, and checks the layout and
 * rounded frame size it picks. Each case changes a shared base place, and only the fields it names
 * are compared.
 */
import { getExpandedPlayer } from './expandedPlayer';

const insets = { top: 24, right: 0, bottom: 24, left: 0 };
const phone = { dock: null, insets, window: { width: 390, height: 844 }, windowClass: 'compact', contentHeight: null };
const tablet = { ...phone, window: { width: 1100, height: 800 }, windowClass: 'expanded' };
/**
 * Ends at the right edge of the 1100 wide tablet window, as 605 + 495 = 1100.
 */
const besideText = { x: 605, y: 80, width: 495, height: 660 };

type Place = Parameters<typeof getExpandedPlayer>[0];
const expand = (place: object, mediaType = 'audio') => getExpandedPlayer({ ...place, mediaType } as Place);

// The dock's 495 is below the 560 needed for two columns, so audio is stacked if the height
// allows: 660 less the margins does, 460 does not.
test.each([
  ['fills a phone', phone, 'audio', { isCard: false, layout: 'stack', size: [390, 844] }],
  ['is a card of two columns on a tablet', tablet, 'audio', { isCard: true, layout: 'split', size: [900, 688] }],
  ['gives a wide picture the room', tablet, 'youtube', { isCard: true, layout: 'theater', size: [818, 720] }],
  [
    'puts a wide picture beside its buttons when a phone lies on its side',
    { ...tablet, window: { width: 844, height: 390 } },
    'youtube',
    { layout: 'split', size: [780, 278] },
  ],
  ['stands upright beside a text', { ...tablet, dock: besideText }, 'audio', { layout: 'stack', size: [463, 628] }],
  [
    'keeps its buttons in a low place',
    { ...tablet, dock: { ...besideText, height: 460 } },
    'audio',
    { layout: 'split' },
  ],
])('the open player %s', (_, place, mediaType, expected) => {
  const { frame, ...player } = expand(place, mediaType);
  expect({ ...player, size: [Math.round(frame.width), Math.round(frame.height)] }).toMatchObject(expected);
});

// Only the frame takes the measured 480. The room is still worked out from the unmeasured card,
// 688 high, so measuring cannot feed back into itself.
test('a card grows with its content, and the room that the content gets does not', () => {
  const low = expand({ ...tablet, contentHeight: 480 });
  expect(low.frame.height).toBe(480);
  expect(low.stackContentSize).toEqual(expand(tablet).stackContentSize);
});
