// Replaces FlashList's measuring in the browser (see metro.config.js). The browser doesn't display a covered screen, and
// all its rows would measure 0. The list then lost its place. On a phone covered screens keep their sizes.

type Size = { x: number; y: number; width: number; height: number };
type Measure = (element: HTMLElement, ...others: unknown[]) => Size;

// eslint-disable-next-line @typescript-eslint/no-require-imports -- not among the package's exports
const Host = require('../../../node_modules/@shopify/flash-list/dist/recyclerview/utils/measureLayout.web');

const isDisplayed = (element: HTMLElement) => element.getClientRects().length > 0;

/** While an element isn't displayed, gives the size that it had before. */
function keepSize(measure: Measure): Measure {
  const sizes = new WeakMap<HTMLElement, Size>();
  return (element, ...others) => {
    const known = sizes.get(element);
    if (known && !isDisplayed(element)) return known;
    const size = measure(element, ...others);
    sizes.set(element, size);
    return size;
  };
}

export const { areDimensionsEqual, areDimensionsNotEqual, roundOffPixel } = Host;
export const measureParentSize = keepSize(Host.measureParentSize);
export const measureFirstChildLayout = keepSize(Host.measureFirstChildLayout);
export const measureItemLayout = keepSize(Host.measureItemLayout);
