type RailEdges = [canScrollLeft: boolean, canScrollRight: boolean, leftWidth: number, rightWidth: number];

/** The fades of `HorizontalRailFadeOverlays` as a CSS mask. */
export function buildWebRailMask(...[canScrollLeft, canScrollRight, leftWidth, rightWidth]: RailEdges): string {
  const stops = [
    ...(canScrollLeft ? ['transparent 0px', `#000 ${leftWidth}px`] : ['#000 0px']),
    ...(canScrollRight ? [`#000 calc(100% - ${rightWidth}px)`, 'transparent 100%'] : ['#000 100%']),
  ];
  return `linear-gradient(to right, ${stops.join(', ')})`;
}

/** The phone has no masks: there the overlays draw the fades. */
export function getWebRailMaskStyle(..._edges: RailEdges): undefined {
  return undefined;
}
