/** The parts of the Library's header before they have been measured: shortcuts, and the kinds above their toolbar. */
export const ESTIMATED_SHORTCUTS_HEIGHT = 64;
export const ESTIMATED_NAVIGATION_HEIGHT = 90;
/** Above and below the shortcuts. */
export const HEADER_GAP = 8;
/** How far the header's colours reach into the content below it. */
export const WASH_BLEED = 140;

type HeaderParts = { topInset: number; shortcuts: number; navigation: number };

/** `collapse` is how far the page scrolls until only the navigation is left, right below the status bar. */
export function getLibraryHeaderGeometry({ topInset, shortcuts, navigation }: HeaderParts) {
  const collapse = HEADER_GAP + shortcuts + HEADER_GAP;
  return { collapse, height: topInset + collapse + navigation };
}
