// What lies over what. A layer counts among the children of one parent only, so two neighbours in one file need no name.

/** The parts of a page. */
export const pageLayers = {
  statusBarFade: 10,
  backButton: 20,
  tools: 300,
  locating: 350,
  selectionMenu: 400,
  toolbar: 450,
  header: 500,
  aboveHeader: 501,
  wholePage: 999,
} as const;

/** What lies over all pages. */
export const appLayers = { tabBar: 98, player: 99, playerScrim: 100, openPlayer: 101, notice: 1000 } as const;

/** Android draws a shadow, and a view with more elevation on top, whatever its layer is. */
export const elevations = {
  card: 2,
  tools: 5,
  menu: 7,
  selectionMenu: 8,
  draggedRow: 8,
  playerGlass: 9,
  player: 10,
  toast: 12,
  wholePage: 20,
} as const;
