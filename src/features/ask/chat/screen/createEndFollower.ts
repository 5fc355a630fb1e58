/** Nearer than this to the end, the listener wants to see what is added. */
const FOLLOW_WITHIN = 64;
/** Farther away than this, a button leads back to the end. */
const OFFER_BEYOND = 96;

type ScrollPlace = { offset: number; contentHeight: number; visibleHeight: number };

type EndFollowerOptions = {
  scrollToEnd: (options: { animated: boolean }) => void;
  /** Called when the way back to the end is to be offered, or no longer. */
  onOffer: (isOffered: boolean) => void;
};

/**
 * Keeps the end of a growing conversation in sight. Only the listener's own scrolling ends that: a table that appears
 * or a keyboard moves the end away too. While a finger moves the text, nothing else does.
 */
export function createEndFollower({ scrollToEnd, onOffer }: EndFollowerOptions) {
  let place: ScrollPlace = { offset: 0, contentHeight: 0, visibleHeight: 0 };
  let hasEnd = true;
  let isFollowing = true;
  let isTouched = false;
  let isGliding = false;
  let isMovingUp = false;
  let isOffered = false;

  const getDistance = () => place.contentHeight - place.offset - place.visibleHeight;
  const updateOffer = () => {
    const offers = !isFollowing && getDistance() > OFFER_BEYOND;
    if (offers !== isOffered) onOffer((isOffered = offers));
  };
  const keepUp = () => {
    if (hasEnd && isFollowing && !isTouched && !isMovingUp) scrollToEnd({ animated: false });
    updateOffer();
  };

  return {
    /** False while the page shows something that is read from its top. */
    setHasEnd: (has: boolean) => {
      hasEnd = has;
    },
    /** Call it whenever the text may have grown. */
    keepUp,
    handleScroll: (next: ScrollPlace) => {
      const hasMoved = next.offset !== place.offset;
      const isMovedUp = next.offset < place.offset;
      place = next;
      // The text may have grown since the last move. A listener who had reached its end still follows it.
      if (hasMoved && (isTouched || isGliding)) {
        isMovingUp = isMovedUp;
        isFollowing = getDistance() < FOLLOW_WITHIN;
      }
      updateOffer();
    },
    handleTouchStart: () => {
      isTouched = true;
    },
    /** After a swipe the text moves on until `handleRest`. */
    handleTouchEnd: () => {
      isTouched = false;
      isGliding = true;
    },
    handleRest: () => {
      isGliding = false;
      isMovingUp = false;
      keepUp();
    },
    /** The text has grown, or the window over it has changed. */
    handleSize: (size: Partial<ScrollPlace>) => {
      place = { ...place, ...size };
      keepUp();
    },
    follow: ({ animated } = { animated: false }) => {
      isFollowing = true;
      isTouched = false; // no end is reported if the sheet has taken over the finger
      isGliding = false;
      isMovingUp = false;
      if (hasEnd) scrollToEnd({ animated });
      updateOffer();
    },
    /** Leaves the text where it is. */
    release: () => {
      isFollowing = false;
      updateOffer();
    },
  };
}

export type EndFollower = ReturnType<typeof createEndFollower>;
