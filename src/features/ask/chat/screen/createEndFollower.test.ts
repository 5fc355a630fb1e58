import { createEndFollower } from './createEndFollower';

/** A text of 1000 points in a window of 400, scrolled to its end. */
function open() {
  let place = { offset: 600, contentHeight: 1000, visibleHeight: 400 };
  let isOffered = false;
  const follower = createEndFollower({
    onOffer: (offers) => (isOffered = offers),
    scrollToEnd: () => scrollTo(place.contentHeight - place.visibleHeight),
  });
  function scrollTo(offset: number) {
    place = { ...place, offset };
    follower.handleScroll(place);
  }
  const resize = (size: Partial<typeof place>) => {
    place = { ...place, ...size };
    follower.handleSize(size);
  };
  scrollTo(600);
  return {
    follower,
    resize,
    scrollTo,
    drag: (...offsets: number[]) => {
      follower.handleTouchStart();
      offsets.forEach(scrollTo);
      follower.handleTouchEnd();
      follower.handleRest();
    },
    getDistance: () => place.contentHeight - place.visibleHeight - place.offset,
    isOffered: () => isOffered,
  };
}

test('the end stays in sight when text, a table or the keyboard comes', () => {
  const list = open();
  list.resize({ contentHeight: 1028 });
  list.resize({ contentHeight: 1500 });
  list.resize({ visibleHeight: 100 });
  expect(list.getDistance()).toBe(0);
  expect(list.isOffered()).toBe(false);
});

test('the text stands still once the listener has scrolled up, until they come back', () => {
  const list = open();
  list.drag(550, 520);
  list.resize({ contentHeight: 1010 });
  expect({ distance: list.getDistance(), isOffered: list.isOffered() }).toEqual({ distance: 90, isOffered: false });
  list.resize({ contentHeight: 1100 });
  expect({ distance: list.getDistance(), isOffered: list.isOffered() }).toEqual({ distance: 180, isOffered: true });
  list.drag(640);
  list.resize({ contentHeight: 1200 });
  expect({ distance: list.getDistance(), isOffered: list.isOffered() }).toEqual({ distance: 0, isOffered: false });
});

test('who has come to the end sees what was added before the movement ended', () => {
  const list = open();
  list.drag(100);
  list.follower.handleTouchStart();
  list.scrollTo(600);
  list.resize({ contentHeight: 1200 });
  list.scrollTo(600);
  list.follower.handleTouchEnd();
  list.follower.handleRest();
  expect(list.getDistance()).toBe(0);
});

test('nothing moves the text while a finger holds it, or while it glides up', () => {
  const list = open();
  list.follower.handleTouchStart();
  list.resize({ contentHeight: 1030 });
  expect(list.getDistance()).toBe(30);
  list.scrollTo(590);
  list.follower.handleTouchEnd();
  list.resize({ contentHeight: 1040 });
  expect(list.getDistance()).toBe(50);
  list.follower.handleRest();
  expect(list.getDistance()).toBe(0);
});

test('the way back leads to the end and follows again', () => {
  const list = open();
  list.drag(100);
  expect(list.isOffered()).toBe(true);
  list.follower.follow({ animated: true });
  list.resize({ contentHeight: 1300 });
  expect({ distance: list.getDistance(), isOffered: list.isOffered() }).toEqual({ distance: 0, isOffered: false });
});
